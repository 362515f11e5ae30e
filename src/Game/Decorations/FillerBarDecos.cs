namespace Kettlorum.Game.Decorations;

/// <summary>Shows how far the cafe is decorated: a roller paints a wall, and there is a star for each level.</summary>
public sealed class FillerBarDecos : Component
{
    internal const float Width = 470;
    internal const float Height = 46;

    const float Inset = 5;
    const float StarHeight = 48;
    const float InnerWidth = Width - 2 * Inset;

    public static FillerBarDecos instance => InScene<FillerBarDecos>.Needed;

    /// <summary>Raised when the animation for a new level has ended, and its decorations can be shown.</summary>
    public event Action? EndAnimation;

    // Each of the following three arrays has one entry per decoration level.
    public required SceneObject[] stars_off;
    public required SceneObject[] stars_on;
    public required SceneObject[] checks;

    /// <summary>Where the tooltip about the next level is shown, by the cafe's current level.</summary>
    public required Vector2[] tooltip_points;

    public required UiInfoButton tooltip;
    public required Label txt_tooltip_part1;
    public string id_tooltip_part1 = "tooltip_deco_part1";
    public required NonLinearFiller filler;
    public float time_to_fill_bar = .7f;
    public int beauty_level;

    static LevelManager.StageDTO Cafe =>
        LevelManager.instance.GetStage() ?? throw new InvalidOperationException("The player isn't in a cafe.");
    static DecosHudManager Hud => DecosHudManager.instance;

    internal static void Build(SceneObject root)
    {
        // For each level: the total number of stars that the player has by then, and the fraction of the bar that's
        // painted.
        NonLinearFiller.Milestone[] milestones =
        [
            new(0, (0, 0)),
            new(2, (.2f, .2f)),
            new(5, (.5f, .5f)),
            new(10, (.96f, 1)),
        ];
        root.Add(Stretched("interface/deco/plaster", root, Width, Height));
        foreach (var (_, share) in milestones[1..^1])
            Dashes(root, PlaceOf(share.min));
        var paint = root.AddChild("paint");
        paint.X = -InnerWidth / 2;
        paint.Pivot = new(0, .5f);
        var paintSprite = paint.Add(new NineSprite("interface/deco/paint") { CornerScale = 1 });
        paintSprite.Show("interface/deco/paint", new() { Colours = DecosHud.Paint });
        var roller = root.AddChild("roller");
        roller.Add(new Sprite("interface/deco/roller", new() { Colours = DecosHud.Paint }));

        var levels = milestones[1..];
        var emptyStars = Array.ConvertAll(levels, level => Star(level, isOn: false));
        var stars = Array.ConvertAll(levels, level => Star(level, isOn: true));
        var checks = Array.ConvertAll(stars, static star => star.Picture(Pieces.Kit + "check", 24, 14, -14));
        var (tip, text) = Tip(root);
        root.Add(
            new FillerBarDecos
            {
                stars_off = emptyStars,
                stars_on = stars,
                checks = checks,
                tooltip = tip,
                txt_tooltip_part1 = text,
                tooltip_points = Array.ConvertAll(emptyStars, static star => star.Position + new Vector2(0, 22)),
                filler = root.Add(
                    new NonLinearFiller
                    {
                        milestones = milestones,
                        value_limits = (0, 10),
                        filler = Fill,
                    }
                ),
            }
        );

        static float PlaceOf(float share) => InnerWidth * share - InnerWidth / 2;

        SceneObject Star(NonLinearFiller.Milestone level, bool isOn)
        {
            var star = root.AddChild(isOn ? "star" : "no star");
            star.Position = new(PlaceOf(level.ghost_percent.min), StarHeight);
            star.Picture(isOn ? "star" : Pieces.Kit + "star-big-empty", 46);
            if (!isOn)
                star.Display($"+{LevelManager.StageDTO.GetBeautyStars(Array.IndexOf(milestones, level))}", 19);
            return star;
        }

        void Fill(float share)
        {
            paint.Size = new(Math.Max(0, InnerWidth * share), Height - 2 * Inset);
            paintSprite.IsOn = share > 0;
            roller.X = Math.Clamp(PlaceOf(share), 20 - Width / 2, Width / 2 - 18);
        }
    }

    static NineSprite Stretched(string art, SceneObject parent, float width, float height)
    {
        parent.Size = new(width, height);
        return new NineSprite(art) { CornerScale = .8f };
    }

    static void Dashes(SceneObject root, float x)
    {
        for (var y = -12; y <= 12; y += 12)
        {
            var dash = root.AddChild("dash");
            dash.Position = new(x, y);
            dash.Size = new(3, 7);
            dash.Add(new Fill(Color.Hex("#B89C7C")));
        }
    }

    /// <summary>Creates the tooltip. A press anywhere on the bar shows it again.</summary>
    static (UiInfoButton, Label) Tip(SceneObject root)
    {
        var tipObject = root.AddChild("tip");
        Label text = null!;
        var cloud = tipObject.Bubble(bubble => bubble.Display("", 18).Get(out text), 236, toLeft: false);
        var tip = tipObject.Add(new UiInfoButton { cloud = cloud });
        root.Add<Button>().Clicked += tip.OnClick;
        return (tip, text);
    }

    protected override void Started()
    {
        Hud.OnBuyDeco += DecoUnlocked;
        if (GuideManager.instance.CurrentGuide() != GuideManager.GuideId.Decos_P2)
            InitialConfig();
        else
            ShowLevel(0);
        ConfigToolTip();
    }

    protected override void Destroyed() => DecosHudManager.Current?.OnBuyDeco -= DecoUnlocked;

    void ReadLevel() => beauty_level = SpotManager.instance.GetItem(Cafe.beauty_id)?.GetLevel(Cafe.stage_id) ?? 0;

    float Milestone(int level) => filler.milestones[Math.Min(level, filler.milestones.Length - 1)].value;

    public void InitialConfig()
    {
        ReadLevel();
        ShowLevel(beauty_level);
        ConfigToolTip();
    }

    void ShowLevel(int level)
    {
        filler.SetValue(Milestone(level));
        for (var i = 0; i < stars_on.Length; i++)
        {
            stars_on[i].Active = i < level;
            stars_off[i].Active = i >= level;
            checks[i].Active = i < level;
        }
    }

    /// <summary>Shows what the next level brings. There is no tooltip after the last level.</summary>
    public void ConfigToolTip()
    {
        tooltip.Hide(0);
        tooltip.Object.Active = beauty_level < tooltip_points.Length;
        if (!tooltip.Object.Active)
            return;
        LocalizationManager.instance.LocalizeText(
            txt_tooltip_part1,
            id_tooltip_part1,
            uppercase: false,
            new("[0]", Numbers.Format(LevelManager.StageDTO.GetBeautyStars(beauty_level + 1))),
            new("[[", "<color=yellow>"),
            new("]]", "</color>")
        );
        tooltip.Object.Position = tooltip_points[beauty_level];
        tooltip.JustShow();
    }

    public void DecoUnlocked() => StartRoutine(NextLevelAnim());

    IEnumerator<object?> NextLevelAnim()
    {
        Begin();
        var seconds = time_to_fill_bar * (Milestone(beauty_level) - Milestone(beauty_level - 1)) / Milestone(1);
        yield return Paint(beauty_level, seconds);
        WinStar(
            beauty_level,
            () =>
            {
                if (IsDestroyed)
                    return; // The player left while the star was flying.
                Hud.UpdateStars(.1f);
                ConfigToolTip();
                Hud.UpdateInteractionCanvas(true);
            }
        );
        yield return Wait.Seconds(.5f);
        EndAnimation.Raise();
        Tick(beauty_level);
    }

    /// <summary>Fills the bar for a player who had bought decoration levels before first seeing this screen.</summary>
    public IEnumerator<object?> CompleteBarAnimation()
    {
        ReadLevel();
        if (beauty_level < 1)
            yield break;
        Begin();
        var seconds = time_to_fill_bar * (Milestone(beauty_level) - Milestone(beauty_level - 1)) / Milestone(1);
        for (var level = 1; level <= beauty_level; level++)
        {
            yield return Paint(level, seconds);
            WinStar(level, static () => Hud.UpdateStars(.1f));
            yield return Wait.Seconds(.5f);
            Tick(level);
        }
        ShowAll();
    }

    /// <summary>Shows the final state, when the animation has ended or the player skips it.</summary>
    internal void ShowAll()
    {
        Tweens.Kill(filler);
        InitialConfig();
        EndAnimation.Raise();
        Hud.UpdateInteractionCanvas(true);
    }

    void Begin()
    {
        Hud.UpdateInteractionCanvas(false);
        tooltip.Hide(0);
        ReadLevel();
    }

    Wait Paint(int level, float seconds)
    {
        filler.AnimateValue(Milestone(level), seconds);
        SoundManager.instance.PlayFx("ui-bar-fill");
        return Wait.Seconds(seconds);
    }

    void WinStar(int level, Action arrived)
    {
        var star = stars_on[level - 1];
        var emptyStar = stars_off[level - 1];
        star.Active = true;
        checks[level - 1].Active = false;
        emptyStar.ScaleTo(0, .4f).WithEase(Ease.InBack).Then(() => emptyStar.Active = false);
        SoundManager.instance.PlayFx($"ui-star-{level}");
        var counter = Hud.txt_stars.Object;
        CommonParticleManager.instance.Emit(
            DecorativeParticleId.Stars,
            LevelManager.StageDTO.GetBeautyStars(level),
            star.WorldPosition,
            counter.WorldPosition,
            is_first: true,
            counter.Parent,
            arrived
        );
    }

    void Tick(int level)
    {
        var check = checks[level - 1];
        check.Active = true;
        check.Scale = default;
        check.ScaleTo(1, .3f).WithEase(Ease.OutBack);
    }
}
