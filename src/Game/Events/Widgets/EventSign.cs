namespace Kettlorum.Game;

/// <summary>What all buttons of the season look like: a picture on a round plate, the time that is left below it, and a sign that something waits.</summary>
sealed class EventSign : Component
{
    const float SignScale = .66f, HopHeight = 7, HopSeconds = .16f, HopEvery = 4;

    readonly Func<int>? secondsLeft;
    readonly SceneObject picture, alert;
    readonly Label? time;

    /// <param name="home">Where it stands.</param>
    /// <param name="art">An icon, or any drawing by its path.</param>
    /// <param name="name">Of the button.</param>
    /// <param name="click">What a press does.</param>
    /// <param name="secondsLeft">Null for what has no end.</param>
    /// <param name="tone">Yellow for what is sold.</param>
    internal EventSign(SceneObject home, string art, string name, Action click, Func<int>? secondsLeft = null, Tone tone = Tone.Lilac)
    {
        const float Width = 82;
        this.secondsLeft = secondsLeft;
        home.Box().Round(art, click, tone, Width).Named(name).Keep(out SceneObject button).Badge(1);
        alert = button.Find("badge")!;
        alert.All<Label>().First().Text = "!";
        alert.Active = false;
        picture = button.All<Sprite>().Last(part => part.Picture.Name == Pieces.ArtOf(art)).Object;
        if (secondsLeft is null) return;
        home.Box().Countdown("").Keep(out time).Keep(out SceneObject sign).At(0, -Width * .68f);
        sign.Scale = new(SignScale);
    }

    /// <summary>Something waits to be taken.</summary>
    internal bool IsAlert { get => alert.Active; set => alert.Active = value; }

    /// <summary>Which state of the picture shows.</summary>
    internal string Look { set => picture.Need<Sprite>().State = value; }

    protected override void Started() => Every(HopEvery, Hop);

    protected override void Enabled()
    {
        if (secondsLeft is null) return;
        RealTimer.instance.onTick += Show;
        Show();
    }

    protected override void Disabled()
    {
        if (secondsLeft is not null && RealTimer.Exists) RealTimer.instance.onTick -= Show;
    }

    void Show() => time?.Text = LocalizationManager.instance.GetTimeShort(TimeSpan.FromSeconds(secondsLeft?.Invoke() ?? 0));

    void Hop()
    {
        if (IsAlert) Tweens.To(picture, () => picture.Y, value => picture.Y = value, picture.Y + HopHeight, HopSeconds).By(Ease.OutQuad).Loop(4, yoyo: true);
    }
}
