namespace Kettlorum.Game;

/// <summary>The way to the cafe's decoration, chained up until the player has come far enough.</summary>
public sealed class ButtonDecos : Component
{
    const int UnlockDay = 6;

    static readonly PerGame<ButtonDecos?> latest = new(static () => null);

    /// <summary>Null on screens that have none.</summary>
    public static ButtonDecos? instance => latest.Value is { IsGone: false } button ? button : null;

    SceneObject LockObject = null!, hand_guide = null!;
    UiInfoButton info_button = null!;

    public bool is_unlock { get; private set; }

    protected override void Created()
    {
        latest.Value = this;
        new Box(Object)
            .Round("decoration-ticket", OnClick).Named("decoration")
            .Picture(Pieces.Kit + "lock", 34).Keep(out LockObject!).At(18, -16)
            .Picture(Pieces.Kit + "hand", 54).Keep(out hand_guide!).At(16, -34);
        hand_guide.Active = false;
        var why = LocalizationManager.instance.GetText("bm_locked", new LocalizationReplaceDTO("[0]", $"{UnlockDay}"));
        info_button = Object.Add(new UiInfoButton { cloud = Object.Bubble(bubble => bubble.Display(why, 17), 220, toLeft: false) });
        RefreshLock();
    }

    /// <summary>Looks again how far the player has come in this cafe. A guide that is due takes the chain off itself.</summary>
    public void RefreshLock()
    {
        var guides = GuideManager.instance;
        is_unlock = (LevelManager.instance.GetStage()?.DayBest >= UnlockDay || guides.IsVisto(GuideManager.GuideId.Decos_P2))
            && !guides.CanGuide(GuideManager.GuideId.Decos_P1) && guides.CurrentGuide() != GuideManager.GuideId.Decos_P1;
        LockObject.Active = !is_unlock;
    }

    public void UnLock()
    {
        SoundManager.instance.PlayFx("unlock-chains");
        LockObject.Shake(5, 1).Then(() => (is_unlock, LockObject.Active) = (true, false));
    }

    public bool IsUnlock() => is_unlock;

    public void Active_Hand_Guide() => hand_guide.Active = true;

    public void OnClick()
    {
        if (!is_unlock)
        {
            info_button.OnClick();
            return;
        }
        hand_guide.Active = false;
        LevelManager.instance.GetStage()!.Day = 1;
        ScreenGameLoader.destination = ScreenGameLoader.Destination.Decoration;
        SoundManager.instance.PlayFx("ui-click");
        GameManager.instance.GotoScene("GameLoader");
    }
}
