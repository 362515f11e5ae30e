namespace Kettlorum.Game.Lessons;

/// <summary>
/// Points to a cafe's tip chest when the player can upgrade it, and pays for the first upgrade. Pressing the chest
/// opens the upgrade popup, which explains the rest.
/// </summary>
public sealed class GuideElementChests : GuideElement
{
    internal override void GrantPresents()
    {
        if (RecollectManager.instance.GetRecollect(RecollectId.StageUsa) is { IsMaxed: false } chest)
            GuideElementShopUpgrade.Pay(CurrencyId.Gems, chest.levels[chest.Level + 1].cost_to_upgrade);
    }

    protected override void Created()
    {
        base.Created();
        ButtonOver(0, OnClick);
    }

    public void OnClick()
    {
        ScreenStageMap.instance.MapWorld.chest_up_tuto_btn?.OnClick("Upgrade");
        End();
    }
}
