namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// Switches between the two pages of the truck's map. Clouds close in front of the old page, and open again to reveal
/// the new one.
/// </summary>
public sealed class CloudTransition : OnePerScene<CloudTransition>
{
    /// <summary>Seconds until the clouds have closed.</summary>
    const float CloseSeconds = .75f;

    /// <summary>Seconds that the clouds stay closed while the page changes behind them.</summary>
    const float StillSeconds = .75f;
    const float OpenSeconds = 1;

    /// <summary>
    /// Distance from the centre of the screen to the centre of each cloud bank while the clouds are closed. Each bank
    /// then covers half of the screen.
    /// </summary>
    const float Closed = 340;

    /// <summary>
    /// Distance from the centre of the screen to the centre of each cloud bank while the clouds are open. Both banks
    /// are then out of sight.
    /// </summary>
    const float Open = 1120;

    public required SwitchScreen switchScreen;

    readonly SceneObject[] banks = new SceneObject[2];

    public bool isTransitioning { get; private set; }

    protected override void Created()
    {
        Object.Add(new SortGroup { SortOrder = InterfaceOrder.Flying });
        for (var side = 0; side < 2; side++)
        {
            banks[side] = Object.Picture("interface/truck/cloud-bank");
            banks[side].GetRequired<Sprite>().Flip = side == 1;
            banks[side].Active = false;
        }
    }

    public void StartNextSceneCloudTransition() => Begin(1);

    public void StartPreviousSceneCloudTransition() => Begin(-1);

    void Begin(int direction)
    {
        if (!isTransitioning)
            StartRoutine(ChangePage(direction));
    }

    IEnumerator<object?> ChangePage(int direction)
    {
        isTransitioning = true;
        LoadingManager.instance.ShowFake(this);
        SoundManager.instance.PlayFx("foodtruck-clouds");
        Slide(Open, Closed, CloseSeconds, Ease.OutQuad);
        yield return Wait.Seconds(CloseSeconds);
        var page = Math.Clamp(switchScreen.CurrentIndex + direction, 0, switchScreen.screens.Count - 1);
        if (page != switchScreen.CurrentIndex)
            switchScreen.GotoSceenNow(page);
        yield return Wait.Seconds(StillSeconds);
        Slide(Closed, Open, OpenSeconds, Ease.InQuad);
        yield return Wait.Seconds(OpenSeconds);
        foreach (var bank in banks)
            bank.Active = false;
        isTransitioning = false;
        LoadingManager.instance.HideFake(this);
    }

    void Slide(float from, float to, float seconds, Ease ease)
    {
        for (var side = 0; side < 2; side++)
        {
            var bank = banks[side];
            var direction = side == 0 ? -1 : 1;
            var margin = Math.Max(0, (View.Size.X - View.MaxWidth) / 2);
            bank.Active = true;
            bank.Scale = new(Math.Max(1, View.Size.Y / View.Height));
            bank.X = direction * (from + margin);
            bank.MoveXTo(direction * (to + margin), seconds).WithEase(ease);
        }
    }

    /// <summary>Switches to the race immediately, without clouds. Used when the road is closed.</summary>
    public void SetInfinityLevelNow() => switchScreen.GotoSceenNow(1);
}
