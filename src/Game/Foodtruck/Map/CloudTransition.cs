namespace Kettlorum.Game.Foodtruck;

/// <summary>Clouds close over the map; when they open, another page lies there.</summary>
public sealed class CloudTransition : OnePerScene<CloudTransition>
{
    /// <summary>Until they have closed, until the page has changed behind them, and until they are gone.</summary>
    const float CloseSeconds = .75f;
    const float StillSeconds = .75f;
    const float OpenSeconds = 1;

    /// <summary>From the middle of the screen to that of a bank that covers its half, and to one that is out of sight.</summary>
    const float Closed = 340;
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
            banks[side].Need<Sprite>().Flip = side == 1;
            banks[side].Active = false;
        }
    }

    public void StartNextSceneCloudTransition() => Begin(1);

    public void StartPreviousSceneCloudTransition() => Begin(-1);

    void Begin(int way)
    {
        if (!isTransitioning)
            Run(Turn(way));
    }

    IEnumerator<object?> Turn(int way)
    {
        isTransitioning = true;
        LoadingManager.instance.ShowFake(this);
        SoundManager.instance.PlayFx("foodtruck-clouds");
        Slide(Open, Closed, CloseSeconds, Ease.OutQuad);
        yield return Wait.Seconds(CloseSeconds);
        var page = Math.Clamp(switchScreen.CurrentIndex + way, 0, switchScreen.screens.Count - 1);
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
            var way = side == 0 ? -1 : 1;
            var beyond = Math.Max(0, (View.Size.X - View.WidestWidth) / 2);
            bank.Active = true;
            bank.Scale = new(Math.Max(1, View.Size.Y / View.Height));
            bank.X = way * (from + beyond);
            bank.MoveXTo(way * (to + beyond), seconds).By(ease);
        }
    }

    /// <summary>Turns the page without clouds, for whoever finds the road closed.</summary>
    public void SetInfinityLevelNow() => switchScreen.GotoSceenNow(1);
}
