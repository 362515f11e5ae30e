namespace Kettlorum.Game.Economy;

/// <summary>Bans the items and categories that can't be shown together with the current ones.</summary>
public abstract partial class ItemCollectManager<T_ItemId, T_ItemLevelDTO, T_ItemDTO>
{
    /// <summary>
    /// Lifts the bans that one item causes, and adds those that another item causes. If that makes a replacement appear
    /// in another category, the replacement doesn't ban anything itself.
    /// </summary>
    public void CheckBans(T_ItemLevelDTO? unban, T_ItemLevelDTO? ban)
    {
        if (unban is not null)
            Change(unban, static category => category.Unban(), static item => item.Unban());
        if (ban is not null)
            Change(ban, static category => category.Ban(), static item => item.Ban());
    }

    /// <summary>Lifts all bans, and adds those that the current items cause.</summary>
    void ApplyBans()
    {
        foreach (var category in items)
            category.LiftBans();
        foreach (var category in items)
            CheckBans(null, category.GetSelection());
    }

    void Change(T_ItemLevelDTO cause, Func<T_ItemDTO, bool> changeCategory, Func<T_ItemLevelDTO, bool> changeItem)
    {
        foreach (var id in cause.ban_categories)
            if (GetItem(id) is { } category && ChangeAndNotify(category, () => changeCategory(category)))
                onCategoryBanChange.Raise();
        foreach (var name in cause.ban_items)
            if (GetItemSelection(name) is { } item && GetItem(item.id) is { } category)
                ChangeAndNotify(category, () => changeItem(item));
    }

    bool ChangeAndNotify(T_ItemDTO category, Func<bool> change)
    {
        var old = category.GetSelection();
        if (!change())
            return false;
        onItemChange.Raise(handler => handler(old, category.GetSelection()));
        return true;
    }
}
