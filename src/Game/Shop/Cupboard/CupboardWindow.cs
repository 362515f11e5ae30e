namespace Kettlorum.Game.Shop;

/// <summary>The cupboard's leaves: what can be cooked ahead, the spices, and where to buy more of them.</summary>
public sealed class CupboardWindow : Component
{
    /// <param name="id">"Recipes", "Ingredients" or "Shop".</param>
    /// <param name="tabUp">The leaf's tab.</param>
    /// <param name="content">Its page.</param>
    public sealed record Category(string id, Toggle tabUp, CupboardCategory content)
    {
        public void ToggleActive(string active_id)
        {
            var isActive = id == active_id;
            tabUp.IsChecked = isActive;
            content.SetActive(isActive);
            if (isActive)
                SoundManager.instance.PlayFx("ui-next-tab");
        }
    }

    /// <summary>The page on which it opens.</summary>
    public string default_category_id = "Recipes";

    public IReadOnlyList<Category> categories = [];

    public string current_tab_id { get; private set; } = "";

    protected override void Started() => DoTabClick(default_category_id);

    public void OnTabClick(string id)
    {
        if (id != current_tab_id)
            DoTabClick(id);
    }

    public void DoTabClick(string id)
    {
        current_tab_id = id;
        foreach (var category in categories)
            category.ToggleActive(id);
    }

    /// <summary>The popup is there.</summary>
    public void Entered() { }

    /// <summary>Null for a leaf that there is not.</summary>
    public CupboardCategory? GetCategory(string id) =>
        categories.FirstOrDefault(category => category.id == id)?.content;
}
