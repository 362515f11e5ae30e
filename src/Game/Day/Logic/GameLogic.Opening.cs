namespace Kettlorum.Game.Day;

/// <remarks>
/// From the open curtain to the first guest: the day's gift, "ready", "go". Each step is a run condition of the level, and the last one
/// starts it.
/// </remarks>
public partial class GameLogic
{
    const float IntroSeconds = .3f;

    /// <summary>What the player gets this morning; "MacNone" and "None" when there is nothing, or he has seen it.</summary>
    public string gift_spot = "MacNone";
    public string gift_product = "None";

    protected override void Open()
    {
        if (gift_spot == "MacNone" && gift_product == "None")
        {
            OnHideGift();
            return;
        }
        HudManager.instance.ShowMessage("gift-recipe");
        gift_spot = "MacNone";
        gift_product = "None";
        SoundManager.instance.PlayFx("game-ui-gift");
        // Nothing to look at, nothing to close: the day would wait for ever.
        if (!HudManager.instance.IsGiftShowing())
            OnHideGift();
    }

    public override void OnHideGift()
    {
        CheckRunCondition("gift");
        if (TutorialManager.Current is not { IsGameIntro: true })
        {
            GetReady();
            return;
        }
        CheckRunCondition("fast-level");
        CheckRunCondition("ready");
        After(IntroSeconds, Go);
    }

    /// <summary>Guests come again, even when all of this day had been served.</summary>
    protected override void ReRunLetsGo()
    {
        ObjectSpawner.Current?.GetSpawn(ObjectSpawnerId.Consumer)?.can_resume = true;
        base.ReRunLetsGo();
    }
}
