namespace Kettlorum.Game.Lessons;

/// <summary>A cafe's chest can become a better one, the first on the house. It tells so itself, as soon as the player presses here.</summary>
public sealed class GuideElementChests : GuideElement
{
    internal override void Give()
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
