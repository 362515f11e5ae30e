namespace Kettlorum.Game.Day;

/// <remarks>
/// The opening of the day, from the curtain to the first guest: the gift of the day, "ready" and "go". Each of these is
/// a run condition, and the day starts once all run conditions are fulfilled.
/// </remarks>
public partial class GameLogic
{
    const float IntroSeconds = .3f;

    /// <summary>
    /// The machine that the player gets today. "MacNone" if there is none, or if it has already been shown.
    /// </summary>
    public string gift_spot = "MacNone";

    /// <summary>
    /// The recipe that the player gets today. "None" if there is none, or if it has already been shown.
    /// </summary>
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
        // If there is no window that the player can close, continue here. Otherwise the day would never start.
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

    /// <summary>Starts to spawn guests again, even if all guests of the day had already been served.</summary>
    protected override void ReRunLetsGo()
    {
        ObjectSpawner.Current?.GetSpawn(ObjectSpawnerId.Consumer)?.can_resume = true;
        base.ReRunLetsGo();
    }
}
