namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// The designers' tables of the truck's machines and dishes. They define which machines can be combined, and which
/// dishes two machines make together.
/// </summary>
public sealed class KitchenData
{
    public sealed class MachineDTO
    {
        public string id = "";

        /// <summary>"BASE", "DOUBLE" or "TOPPING". Machines of any other type are never chosen.</summary>
        public string type = "";

        /// <summary>A kitchen has at most one machine of each category.</summary>
        public string mcategory = "";

        /// <summary>
        /// The IDs of the machines that can be combined with this one. For a topping, these are the machines whose
        /// dishes it tops.
        /// </summary>
        public List<string> mcombinations_ids = [];

        /// <summary>The dish that the machine makes on its own. Empty if it makes none.</summary>
        public string default_recipe = "";
    }

    public sealed class MachinesContainerDTO
    {
        public List<MachineDTO> spots = [];
    }

    public sealed class ProductDTO
    {
        public string id = "";
        public List<string> mcombinations_ids = [];
    }

    public sealed class ProductsContainerDTO
    {
        public List<ProductDTO> products = [];
    }

    public List<MachineDTO> Machines { get; }
    public List<ProductDTO> Products { get; }

    /// <summary>The IDs of all dishes that a kitchen may list.</summary>
    public HashSet<string> ValidProducts { get; }

    public KitchenData(TextAsset txt_machines_data, TextAsset txt_products_data)
    {
        Machines = JsonHelper.ParseTable<MachinesContainerDTO>(txt_machines_data.text).spots;
        Products = JsonHelper.ParseTable<ProductsContainerDTO>(txt_products_data.text).products;
        foreach (
            var ids in Machines
                .Select(static machine => machine.mcombinations_ids)
                .Concat(Products.Select(static product => product.mcombinations_ids))
        )
            RemoveSpaces(ids);
        ValidProducts =
        [
            .. Products
                .Select(static product => product.id)
                .Concat(Machines.Select(static machine => machine.default_recipe))
                .Where(static id => !string.IsNullOrWhiteSpace(id)),
        ];
    }

    static void RemoveSpaces(List<string> ids)
    {
        ids.RemoveAll(string.IsNullOrEmpty);
        for (var i = 0; i < ids.Count; i++)
            ids[i] = ids[i].Replace(" ", "");
    }

    /// <summary>Returns the first dish that needs both machines, or null if there is none.</summary>
    internal string? FindSharedDish(MachineDTO first, MachineDTO second) =>
        Products
            .Find(product =>
                product.mcombinations_ids.Contains(first.id) && product.mcombinations_ids.Contains(second.id)
            )
            ?.id;
}
