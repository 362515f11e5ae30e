namespace Kettlorum.Game.Day;

/// <summary>
/// Shows the active modifiers before the day begins. During the day, small icons stay at the edge of the screen. A tap
/// on one explains the modifier.
/// </summary>
public sealed class ModifiersInGameBar : Component
{
    const float Pop = .5f;
    const float SmallSize = 56;
    const float BelowMoney = 78;
    const float BelowRules = 200;
    const float CellWidth = 112;
    const float MaxWidth = 1060;

    readonly List<string> ids = [];

    /// <summary>The buttons that explain the modifiers, by the id of the modifier.</summary>
    readonly Dictionary<string, UiInfoButton> infos = [];

    Group cg = new();
    SceneObject bar = null!;
    SceneObject row = null!;
    SceneObject corner = null!; // Set in Created, like the fields above.

    /// <summary>True if there is a modifier to show.</summary>
    public bool valid { get; private set; }

    /// <summary>The scale of the icons before the day. If there are many, they are smaller.</summary>
    float FullSize => Math.Min(1, MaxWidth / (ids.Count * CellWidth));

    internal static void Build(SceneObject root) => root.Add(new ModifiersInGameBar());

    protected override void Created()
    {
        bar = Object.AddChild("before the day");
        bar.Y = -132;
        cg = bar.Add(new Group { Opacity = 0, BlocksPointer = false });
        bar.Scale = default;
        bar.Box().Card(card => card.Row(static icons => icons.Gap(0), spacing: 0).Get(out row));
        corner = Object.AddChild("during the day");
        corner.Add(new Anchored { Left = 16, Top = DayKind.Today.Challenge is null ? BelowMoney : BelowRules });
        corner.Pivot = new(0, 1);
        corner.Add(
            new GridLayout
            {
                Columns = 6,
                CellSize = new(SmallSize),
                Spacing = new(6),
                FitsWidth = true,
                FitsHeight = true,
            }
        );
    }

    protected override void Started() => GenericLogic.onGameStop += OnGameStop;

    protected override void Destroyed() => GenericLogic.onGameStop -= OnGameStop;

    /// <summary>
    /// If a modifier has ended the day, for example because the player used the forbidden bin, explains it once more.
    /// </summary>
    void OnGameStop(string code)
    {
        if (!infos.TryGetValue(code, out var info))
            return;
        SoundManager.instance.PlayFx("rtf-fail-rule");
        info.ShowBriefly();
    }

    public void Active(bool value) => Object.Active = valid = value;

    public void AddIcon(string id)
    {
        ids.Add(id);
        var cell = row.AddChild(id);
        cell.Size = new(CellWidth, ModifierIconObject.Size + 26);
        Sign(cell.AddChild("sign"), id, ModifierIconObject.Size).Object.Y = 13;
        cell.Read(ModifierWords.Name(id), 15, y: -37).FitInto(new(CellWidth - 2, 37));
        // The rules of the day are shown by RTFInGameBar, which has its own icons.
        if (!DayKind.Today.Rules.Contains(id))
            Explain(Sign(corner.AddChild(id), id, SmallSize));
    }

    /// <summary>
    /// Creates an icon that shows how much of the modifier is left, including today. Rules don't run out, so
    /// their ring stays empty.
    /// </summary>
    static ModifierIconObject Sign(SceneObject root, string id, float size)
    {
        var icon = root.Add(new ModifierIconObject(root, id, size));
        icon.UpdateFillAmount(forced: true, 0);
        icon.UpdateFillAmount(forced: false, 0);
        return icon;
    }

    void Explain(ModifierIconObject icon)
    {
        var days = ModifiersManager.instance.GetActiveModifier(icon.id, out var mod) ? mod.RemainingStock - 1 : 0;
        var cloud = icon.Object.Bubble(
            words =>
                words
                    .Display(ModifierWords.Name(icon.id), 20, isGain: true)
                    .Display(ModifierWords.Description(icon.id), 17)
                    .Display("wheel_title", 14)
                    .Display($"{ModifierWords.LeftAfterToday(days)}", 14),
            250,
            toLeft: false,
            hangs: true
        );
        cloud.Y = -SmallSize / 2;
        var info = icon.Object.Add(new UiInfoButton { cloud = cloud });
        infos.Add(icon.id, info);
        icon.Object.Add<Button>().Clicked += info.OnClick;
    }

    public void Show()
    {
        if (!valid)
            return;
        SoundManager.instance.PlayFx("af22-prank");
        bar.Active = true;
        bar.FadeTo(1, Pop);
        bar.ScaleTo(FullSize, Pop).WithEase(Ease.OutBack).InRealTime();
    }

    public void Hide()
    {
        if (!valid)
            return;
        bar.ScaleTo(0, Pop).WithEase(Ease.InBack).InRealTime();
        bar.FadeTo(0, Pop).Then(() => bar.Active = false);
    }
}
