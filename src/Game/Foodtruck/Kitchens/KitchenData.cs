namespace Kettlorum.Game.Foodtruck;

/// <summary>What designers say of the truck's machines and dishes: which machine may follow which, and what they make together.</summary>
public sealed class KitchenData
{
    public sealed class MachineDTO
    {
        public string id = "";

        /// <summary>"BASE", "DOUBLE" or "TOPPING". Any other is never chosen.</summary>
        public string type = "";

        /// <summary>A kitchen has one of each at most.</summary>
        public string mcategory = "";

        /// <summary>Machines that may follow this one; of a topping, those that it tops.</summary>
        public List<string> mcombinations_ids = [];

        /// <summary>What it makes by itself; empty for nothing.</summary>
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

    /// <summary>Dishes that may stand in a kitchen's list.</summary>
    public HashSet<string> ValidProducts { get; }

    public KitchenData(TextAsset txt_machines_data, TextAsset txt_products_data)
    {
        Machines = JsonHelper.ParseTable<MachinesContainerDTO>(txt_machines_data.text).spots;
        Products = JsonHelper.ParseTable<ProductsContainerDTO>(txt_products_data.text).products;
        foreach (
            var links in Machines
                .Select(static machine => machine.mcombinations_ids)
                .Concat(Products.Select(static product => product.mcombinations_ids))
        )
            Tidy(links);
        ValidProducts =
        [
            .. Products
                .Select(static product => product.id)
                .Concat(Machines.Select(static machine => machine.default_recipe))
                .Where(static id => !string.IsNullOrWhiteSpace(id)),
        ];
    }

    static void Tidy(List<string> links)
    {
        links.RemoveAll(string.IsNullOrEmpty);
        for (var i = 0; i < links.Count; i++)
            links[i] = links[i].Replace(" ", "");
    }

    /// <summary>The first dish that needs both. Null when there is none.</summary>
    internal string? Together(MachineDTO one, MachineDTO other) =>
        Products
            .Find(product => product.mcombinations_ids.Contains(one.id) && product.mcombinations_ids.Contains(other.id))
            ?.id;
}
