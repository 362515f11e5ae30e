namespace Kettlorum.Game.Shop;

/// <summary>The dishes of this cafe that can be cooked ahead: what is done on top, then what cooks, then whatever can be cooked most often.</summary>
public sealed class CupboardRecipes : CupboardCategory
{
    /// <summary>The rows, from the top.</summary>
    public List<CupboardRecipeItem> items = [];

    /// <summary>A lesson holds it still while it points at a button.</summary>
    public ScrollView scrollRect { get; private set; } = null!;

    SceneObject cont_recipes = null!;

    protected override void Created()
    {
        base.Created();
        Page.List(Object.Size.Y, list => list.Keep(out cont_recipes)).Keep(out ScrollView view);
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

    /// <summary>Some rows go to the top. Otherwise the order stays.</summary>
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
            // There may be spices again.
            item.AddQuantIfZero();
        });

    /// <summary>Spices are gone: nobody asks for more portions than can be cooked now.</summary>
    public void ClampRequests() => items.ForEach(static item => item.ClampRequest());

    /// <summary>Whoever puts one dish away puts all away that are done.</summary>
    public void CollectAll()
    {
        foreach (var item in items)
            if (item.Recipe.GetStatus() == EmpowerManager.EmpowerStatusDTO.CookStatus.Ready)
                item.Collect();
    }
}
