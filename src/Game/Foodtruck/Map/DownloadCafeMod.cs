namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// Shown in front of the truck until it's downloaded. Offers the download, shows its progress, and disappears when it's
/// complete.
/// </summary>
public sealed class DownloadCafeMod : Component
{
    const float Seconds = .3f;
    const float StaysSeconds = 1;

    /// <summary>The button that starts the download.</summary>
    public SceneObject? panel;

    public required Bar carga;

    Animator anim = null!;

    static readonly Controller Moves = new Controller("delivery")
        .State("waiting")
        .State(
            "pressed",
            new Clip(.25f).At(0, wide: 1, high: 1).At(.1f, wide: 1.15f, high: .85f).At(.25f, wide: 1, high: 1)
        )
        .Then("waiting")
        .Anywhere()
        .On("Press")
        .To("pressed")
        .State("here", new Clip(.5f).At(0, wide: 1, high: 1).At(.2f, wide: .9f, high: 1.2f).At(.5f, wide: 1, high: 1))
        .Then("waiting")
        .Anywhere()
        .On("Success")
        .To("here")
        .State(
            "stuck",
            new Clip(.4f).At(0, turn: 0).At(.1f, turn: -9).At(.2f, turn: 9).At(.3f, turn: -5).At(.4f, turn: 0)
        )
        .Then("waiting")
        .Anywhere()
        .On("Fail")
        .To("stuck");

    internal static void Build(SceneObject root, Action fetch)
    {
        // The whole view is scaled when it appears and disappears, so the animations need an object of their own.
        var hopping = root.AddChild("hopping");
        hopping.Box().Bar(0, BarKind.Mint, 150, 34).Get(out Bar bar).At(0, 0);
        hopping
            .Box()
            .Button("map_fetch", fetch, icon: "gift", height: 50)
            .Named("fetch")
            .Get(out SceneObject button)
            .At(0, 0);
        root.Add(new DownloadCafeMod { carga = bar, panel = button }).anim = hopping.Add(
            new Animator(Moves) { KeepsState = true }
        );
    }

    public void SetProgress(float p) => carga.Share = p;

    public void Success()
    {
        carga.Share = 1;
        anim.Fire("Success");
        Hide();
    }

    public void Fail()
    {
        Tweens.To(this, () => carga.Share, SetProgress, 0, Seconds);
        anim.Fire("Fail");
        Hide();
    }

    public void Hide()
    {
        Tweens.Kill(Object);
        Object.ScaleTo(0, Seconds).Delay(StaysSeconds);
    }

    public void PressDownload()
    {
        anim.Fire("Press");
        panel?.Active = false;
    }

    public void Show()
    {
        Tweens.Kill(Object);
        Object.ScaleTo(1, Seconds).WithEase(Ease.OutBack);
        panel?.Active = true;
    }
}
