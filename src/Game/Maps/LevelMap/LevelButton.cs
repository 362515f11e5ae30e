namespace Kettlorum.Game.Maps;

/// <summary>
/// A day on the map of days: open or locked, with the stars that the player has won there and the gems that are left to
/// win.
/// </summary>
public sealed partial class LevelButton : Component
{
    public enum SpecialLevel
    {
        None,
        Fast,
        Bonus,
        Gift,
    }

    const float FaceSize = 56;
    const float CurrentSize = 74;
    const float HighestPin = 190;
    const float Edge = 480;

    static readonly PerGame<(int Stars, int Level)> lastPlayed = new(static () => (0, -1));

    /// <summary>How many stars the last played day already had before the player played it.</summary>
    public static int last_stars
    {
        get => lastPlayed.Value.Stars;
        set => lastPlayed.Value = lastPlayed.Value with { Stars = value };
    }

    /// <summary>The number of the last played day, or -1 for none.</summary>
    public static int last_lvl
    {
        get => lastPlayed.Value.Level;
        set => lastPlayed.Value = lastPlayed.Value with { Level = value };
    }

    SceneObject box_on = null!;
    SceneObject box_off = null!;
    SceneObject bonus_on = null!;
    SceneObject bonus_off = null!;
    SceneObject gems_on = null!;
    Label txt_gems = null!;
    Label txt_level = null!;

    /// <summary>The objects that mark this day as the next one to play.</summary>
    readonly List<SceneObject> marks = [];

    public int level { get; private set; }

    protected override void Created()
    {
        box_off = Face("day-locked");
        box_on = Face("day-done");
        bonus_off = Object.Picture("interface/map/day-bonus", 62, y: 16);
        bonus_off.GetRequired<Sprite>().Overlay = Palette.Slumber;
        bonus_on = Object.Picture("interface/map/day-bonus", 62, y: 16);
        txt_level = Object.Display("", 22, y: 4);
        BuildStars();
        gems_on = Object.AddChild("gems", static gems => gems.Add<Group>());
        gems_on.Position = new(20, 24);
        gems_on.Picture("gem", 24);
        txt_gems = gems_on.Display("", 15, 14, -4);

        SceneObject Face(string art)
        {
            var face = Object.Picture($"interface/map/{art}", FaceSize);
            var button = face.Add<Button>();
            button.Clicked += OnClick;
            button.StateChanged += face.ScaleForState;
            return face;
        }
    }

    public void SetLevel(SpecialLevel special, bool locked, int level)
    {
        this.level = level;
        var isBonus = special == SpecialLevel.Bonus;
        box_on.Active = !locked;
        box_off.Active = locked;
        bonus_on.Active = !locked && isBonus;
        bonus_off.Active = locked && isBonus;
        box_on.GetRequired<Button>().Interactable = box_off.GetRequired<Button>().Interactable = !locked;
        txt_level.Text = isBonus ? "" : Numbers.Format(level);
        txt_level.Tint = locked ? Palette.Asleep : Color.White;
        ShowGems(LevelManager.instance.GetStage()!);
    }

    /// <summary>Adds the icon of a special rule that applies on this day.</summary>
    internal void ShowSpecialRule(SpecialRule rule) => Object.Picture(rule.Mark, 30, -36, 2).Name = "idea";

    /// <summary>
    /// Shows the gems that the third star gives. They're hidden once the player has all three stars, and while the day
    /// is locked.
    /// </summary>
    void ShowGems(LevelManager.StageDTO cafe)
    {
        gems_on.Active = box_on.Active && cafe.GetStarsAtLevel_Special(level) < 3;
        if (!gems_on.Active || cafe.GetLevel(level)?.GetTargets()[2] is not { } best)
            return;
        txt_gems.Text = best.reward_id == CurrencyId.Gems ? Numbers.Format(best.reward_value) : "0";
    }

    /// <summary>Marks this as the next day to play, in green. Nothing else on the map has that colour.</summary>
    public void SetCurrent()
    {
        var glow = Object.Picture("interface/kit/halo", 150);
        glow.SiblingIndex = 0;
        var pin = BuildPin();
        box_on.GetRequired<Sprite>().Show("interface/map/day-next");
        bonus_on.GetRequired<Sprite>().Show("interface/map/day-bonus-next");
        foreach (var face in new[] { box_on, bonus_on })
            face.Size *= CurrentSize / FaceSize;
        box_on.Add<Glowing>();
        marks.AddRange([glow, pin]);
        txt_level.LetterSize = 30;
        glow.Pulse();
        gems_on.Position += new Vector2(8, 6);
    }

    /// <summary>
    /// Adds a pin that points at the day from above. If the day is high up on the page, the pin would collide with the
    /// star count and the buttons, so it points up at the day from below. Near the sides, the pin is always above,
    /// because the arrows that turn the page are below.
    /// </summary>
    SceneObject BuildPin()
    {
        var above = bonus_on.Active ? 84 : 62;
        var isBelow = Object.Y + above > HighestPin && Math.Abs(Object.X) < Edge;
        var (y, offset) = isBelow ? (-62, -8) : (above, 8);
        var pin = Object.Picture("pin", 46, y: y);
        if (isBelow)
            pin.Rotation = 180;
        pin.MoveYTo(y + offset, .6f).WithEase(Ease.InOutSine).Loop(yoyo: true);
        return pin;
    }

    public void OnClick()
    {
        // The second click of a double click may have been meant for a popup in front of the day.
        if (Pointer.IsDoubleClick || !PopupManager.instance.TryClick())
            return;
        GuideManager.instance.HideGuide(GuideManager.GuideId.LevelNext);
        ScreenLevelMap.instance.MapWorld.SelectLevel(level);
        SoundManager.instance.PlayFx("ui-click");
    }
}
