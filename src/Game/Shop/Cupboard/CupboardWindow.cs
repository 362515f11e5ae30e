namespace Kettlorum.Game.Shop;

/// <summary>
/// The tabs of the cupboard: dishes that can be cooked ahead, the player's spices, and a market that sells more spices.
/// </summary>
public sealed class CupboardWindow : Component
{
    /// <param name="id">"Recipes", "Ingredients" or "Shop".</param>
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

    /// <summary>Called when the popup's opening animation has ended.</summary>
    public void Entered() { }

    public CupboardCategory? GetCategory(string id) =>
        categories.FirstOrDefault(category => category.id == id)?.content;
}
