namespace Kettlorum.Game.Shop;

/// <summary>
/// The dishes of this cafe that can be cooked ahead. Those that are ready come first, then those that are cooking. The
/// others follow, starting with the one of which the player can cook the most portions.
/// </summary>
public sealed class CupboardRecipes : CupboardCategory
{
    /// <summary>The rows, from top to bottom.</summary>
    public List<CupboardRecipeItem> items = [];

    /// <summary>The list. A lesson stops it from scrolling while it points at a button.</summary>
    public ScrollView scrollRect { get; private set; } = null!;

    SceneObject cont_recipes = null!;

    protected override void Created()
    {
        base.Created();
        Page.List(Object.Size.Y, list => list.Get(out cont_recipes)).Get(out ScrollView view);
        scrollRect = view;
    }

    public override bool Populate()
    {
        InstantiateByMaxCookStock();
        SortItems(static tray => tray.GetStatus() == EmpowerManager.EmpowerStatusDTO.CookStatus.Busy);
        SortItems(static tray => tray.GetStatus() == EmpowerManager.EmpowerStatusDTO.CookStatus.Ready);
        if (items.Count == 0)
            cont_recipes.Box().Gap(40).Picture("spice-jar", 190).Text("cupboard_empty", 23);
        return true;
    }

    void InstantiateByMaxCookStock()
    {
        var dishes = ProductManager
            .instance.GetItems(LevelManager.instance.Stage)
            .FindAll(static dish => dish.GetLevel() > 0 && dish.empower?.IsValid() == true);
        SortUtils.QuickSort(dishes, static (a, b) => a.empower!.GetMaxCookStock() > b.empower!.GetMaxCookStock());
        foreach (var dish in dishes)
            items.Add(CupboardRecipeItem.Build(cont_recipes, this, dish));
    }

    /// <summary>Moves the rows that pass the test to the top. Otherwise, the order stays the same.</summary>
    public void SortItems(Func<EmpowerManager.EmpowerDTO, bool> test)
    {
        items = [.. items.OrderByDescending(item => test(item.Recipe))];
        for (var i = 0; i < items.Count; i++)
            items[i].Object.SiblingIndex = i;
    }

    public override void Refresh() =>
        items.ForEach(static item =>
        {
            item.Refresh(punchStock: false);
            // The player may have got spices in the meantime. If they can cook the dish now, this chooses a quantity
            // for them.
            item.AddQuantIfZero();
        });

    /// <summary>
    /// Reduces the number of portions that the player has chosen, if there aren't enough spices for them any more.
    /// </summary>
    public void ClampRequests() => items.ForEach(static item => item.ClampRequest());

    /// <summary>
    /// Collects all portions that are ready, not only those of the dish whose button the player has pressed.
    /// </summary>
    public void CollectAll()
    {
        foreach (var item in items)
            if (item.Recipe.GetStatus() == EmpowerManager.EmpowerStatusDTO.CookStatus.Ready)
                item.Collect();
    }
}
