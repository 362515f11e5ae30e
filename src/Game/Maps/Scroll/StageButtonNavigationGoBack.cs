namespace Kettlorum.Game.Maps;

/// <summary>
/// When the player has turned to another page, shows a button that leads back to the cafe that they visited last.
/// </summary>
public sealed class StageButtonNavigationGoBack : Component
{
    const float HiddenAfter = .75f;
    const float OverAfter = 2.5f;

    public required CloudSweep cloudTransition;
    public required FlotingButtonBack leftButton;
    public required FlotingButtonBack rightButton;

    bool isTransitioning;

    static ScreenStageMap Screen => ScreenStageMap.instance;

    /// <summary>The page of the cafe visited last, or -1 if it's on another map.</summary>
    static int GetMyWorld() =>
        LevelManager.instance.LastWorld != 0
            ? -1
            : Screen.MapWorld.stage_scroll.FindRestaurant(ScreenStageMap.LastCafe)?.pos_world ?? -1;

    protected override void Started()
    {
        if (GetMyWorld() != -1)
            Screen.onChangeWorld += OnPageChanged;
    }

    void OnPageChanged(int currentWorld)
    {
        var way =
            GenderManager.instance.HasGender && WorldScrollRect.instance.Current_World == 0
                ? Math.Sign(GetMyWorld() - currentWorld)
                : 0;
        leftButton.SetVisible(way < 0, way < 0 ? -1 : 1);
        rightButton.SetVisible(way > 0, 1);
    }

    public void OnClick()
    {
        if (isTransitioning || GetMyWorld() == -1 || Screen.MapWorld.IsAnimating())
            return;
        leftButton.SetVisible(false, 1);
        rightButton.SetVisible(false, 1);
        StartRoutine(Return());
    }

    IEnumerator<object?> Return()
    {
        LoadingManager.instance.ShowFake(this);
        isTransitioning = true;
        cloudTransition.Sweep(OverAfter);
        SoundManager.instance.PlayFx("foodtruck-clouds");
        yield return Wait.Seconds(HiddenAfter);
        Screen.MapWorld.stage_scroll.GoToWorldImmediately(GetMyWorld());
        yield return Wait.Seconds(OverAfter - HiddenAfter);
        isTransitioning = false;
        LoadingManager.instance.HideFake(this);
    }
}
