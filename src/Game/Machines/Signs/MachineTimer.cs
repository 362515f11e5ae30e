namespace Kettlorum.Game.Machines;

/// <summary>
/// The clock above a machine. It fills up while the machine is working. On days on which dishes can burn, it fills up
/// again while a finished dish is waiting.
/// </summary>
public sealed class MachineTimer : Component
{
    public enum ThemeId
    {
        normal,
        burning,
    }

    /// <summary>A design for the clock, with the pictures of its face and of the part that fills up.</summary>
    public sealed record TimerTheme(int id, Picture back_texture, Picture fill_texture);

    public TimerTheme[] themes = [];

    public required Sprite img_back;
    public required FilledSprite img_fill;

    public required SceneObject fire_particle;

    /// <summary>
    /// The clock's minute hand, which turns once while the clock fills up. It's a child of <see cref="manecillas"/>.
    /// </summary>
    public required SceneObject minute_hand;

    /// <summary>The parent of the clock's hands, which are called "manecillas" in Spanish.</summary>
    public required SceneObject manecillas;

    /// <summary>
    /// The label with the remaining seconds. It replaces the hands for a moment when a cook comes too early.
    /// </summary>
    public required Label txt_left;

    public bool is_show = true;

    public static void Build(SceneObject root)
    {
        GaugeArt normal = Pictures.Gauge("mark/timer"),
            burning = Pictures.Gauge("mark/timer-burning");
        var back = root.AddChild("back").Add(new Sprite(normal.Under));
        var fill = root.AddChild("fill").Add(new FilledSprite("mark/timer", FillFrom.Clock) { Picture = normal.Ring });
        var hands = root.AddChild("hands");
        var minute = hands.AddChild("minute");
        minute.Add(new Sprite("mark/timer-hand"));
        var fire = root.AddChild("fire");
        fire.Add(new Sprite("mark/flame"));
        fire.Y = -16;
        fire.Active = false;
        var left = root.AddChild("left").Display("", 30);
        left.Object.Active = false;
        root.Add(
            new MachineTimer
            {
                txt_left = left,
                themes =
                [
                    new((int)ThemeId.normal, normal.Under, normal.Ring),
                    new((int)ThemeId.burning, burning.Under, burning.Ring),
                ],
                img_back = back,
                img_fill = fill,
                fire_particle = fire,
                minute_hand = minute,
                manecillas = hands,
            }
        );
        root.Add(new SortGroup { Layer = "ObjectIsoTop", SortOrder = 10 });
    }

    public void Show()
    {
        if (is_show)
            return;
        is_show = Object.Active = true;
        UpdateTime(0);
    }

    /// <summary>
    /// Enlarges the clock for a moment, and shows the remaining seconds on it. The player has sent the cook too early,
    /// and may have overlooked the clock.
    /// </summary>
    public void ShowSecondsLeft(float secondsLeft)
    {
        const float visibleSeconds = 1.2f;
        CancelCalls();
        txt_left.Words = $"{(int)MathF.Ceiling(secondsLeft)}";
        ShowHands(false);
        Tweens.Kill(Object);
        Object.Scale = new(2.1f);
        Object.ScaleTo(1.6f, .5f).WithEase(Ease.OutElastic);
        After(
            visibleSeconds,
            () =>
            {
                ShowHands(true);
                Object.ScaleTo(1, .2f);
            }
        );
    }

    void ShowHands(bool shown)
    {
        manecillas.Active = shown;
        txt_left.Object.Active = !shown;
    }

    public void Hide() => is_show = Object.Active = false;

    /// <param name="t">How full the clock is, from 0 to 1.</param>
    public void UpdateTime(float t)
    {
        img_fill.Fraction = t;
        minute_hand.Rotation = -360 * t;
    }

    /// <summary>Tilts the clock together with its machine, but keeps everything on it upright.</summary>
    public void SetRotation(float rot)
    {
        if (rot == 0)
            return;
        Object.Rotation = rot;
        img_fill.Object.Rotation = fire_particle.Rotation = manecillas.Rotation = -rot;
    }

    public void ChangeTheme(int id)
    {
        if (Array.Find(themes, theme => theme.id == id) is not { } theme)
            return;
        img_back.Picture = theme.back_texture;
        img_fill.Picture = theme.fill_texture;
    }

    public void ToggleBurnEffect(bool b) => fire_particle.Active = b;
}
