namespace Kettlorum.Game.Shop;

/// <summary>
/// The tab for one kind of clothes, with the number of new ones. It's pale while this kind can't be combined with what
/// the cook is wearing.
/// </summary>
/// <param name="kind">The kind, without the gender of the cook, such as "Hat".</param>
public sealed class UiOutfitCategoryButton(string kind, Toggle btn) : Component
{
    const float DisabledOpacity = .5f;

    OutfitDTO Closet => OutfitManager.instance.Closet(kind);

    protected override void Started()
    {
        OutfitManager.instance.onCategoryBanChange += Refresh;
        GenderManager.instance.onChangeGender += Refresh;
        Refresh();
    }

    protected override void Destroyed()
    {
        if (OutfitManager.Exists)
            OutfitManager.instance.onCategoryBanChange -= Refresh;
        if (GenderManager.Exists)
            GenderManager.instance.onChangeGender -= Refresh;
    }

    internal void Open() => btn.IsChecked = true;

    internal void Refresh()
    {
        btn.Interactable = !Closet.IsBanned;
        (Get<Group>() ?? Object.Add<Group>()).Opacity = btn.Interactable ? 1 : DisabledOpacity;
        Object.Find("badge")?.Destroy();
        if (Closet.NewsOutfits is > 0 and var count)
            new Box(Object).Badge(count);
    }
}
