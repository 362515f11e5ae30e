using static Kettlorum.Game.Day.ProductChartManager;

namespace Kettlorum.Game.Shop;

/// <summary>
/// The recipe book for the current day, with every dish that can be made and the machines that are needed. The day
/// pauses while the book is open, unless the player is up against a rival.
/// </summary>
public sealed class PopupRecipes : UiDialog
{
    /// <param name="dict_compare">
    /// The position of each machine in the cafe's list of machines, by the machine's id.
    /// </param>
    /// <param name="machines">The machines, from the first step to the last.</param>
    /// <param name="result">The id of the dish.</param>
    /// <param name="is_new">If true, the recipe is new on this day.</param>
    public sealed record PopupRecipesDTO(
        IReadOnlyDictionary<string, int> dict_compare,
        List<string> machines,
        string result,
        bool is_new
    )
    {
        int LatestMachine => machines.Select(machine => dict_compare.GetValueOrDefault(machine)).DefaultIfEmpty().Max();

        /// <summary>
        /// Sorts the recipes. Those with the latest machines come first and, among these, those with the most steps.
        /// </summary>
        public int CompareTo(PopupRecipesDTO other) =>
            (other.LatestMachine, other.machines.Count).CompareTo((LatestMachine, machines.Count));
    }

    public PopupRecipes() => exit_id = "resume";

    protected override void Created()
    {
        base.Created();
        if (DayKind.Today.IsAlone)
            Object.Add(new PauseWhileOpen());
        TutorialManager.Current?.HideHoles();
    }

    protected override void Started()
    {
        base.Started();
        Object
            .Popup(800)
            .Ribbon("recipe_book_title")
            .Close(() => OnClick("resume"))
            .List(
                400,
                static list =>
                {
                    foreach (var recipe in GetRecipes())
                        PopupRecipeBox.Build(list, recipe);
                },
                spacing: 8
            );
        Enter();
        MissionCount.CheckRecipeBook.Add(1);
    }

    internal static IEnumerable<PopupRecipesDTO> GetRecipes()
    {
        var order = SpotManager
            .instance.GetItemsSorted(LevelManager.instance.Stage)
            .ToDictionary(static spot => spot.Id, static spot => spot.order);
        HudMessageGiftRecipe.GetGiftLevel(out var gift_product, out var gift_spot);
        var taught = HudMessageGiftRecipe.GetRecipesTuto();
        return ProductChartManager
            .instance.GetChartSimple()
            .Where(CanBeServed)
            .DistinctBy(static branch => branch.LastProduct)
            .Select(Read)
            .Order(Comparer<PopupRecipesDTO>.Create(static (x, y) => x.CompareTo(y)));

        PopupRecipesDTO Read(ProductBranch branch)
        {
            // If a lesson has taught the player how to make the dish, the book shows the same recipe and no other.
            var shown = taught.GetValueOrDefault(branch.LastProduct) ?? branch;
            var isNew =
                branch.LastProduct == gift_product || shown.machines.Count > 0 && shown.LastMachine == gift_spot;
            return new(order, [.. shown.machines], branch.LastProduct, isNew);
        }
    }

    static bool CanBeServed(ProductBranch branch) =>
        ProductManager.instance.GetItem(branch.LastProduct) is { cant_grab: false } dish
        && dish.GetLevelData() is { price: > 0 };

    protected override void Destroyed()
    {
        base.Destroyed();
        TutorialManager.Current?.ShowHoles();
    }
}
