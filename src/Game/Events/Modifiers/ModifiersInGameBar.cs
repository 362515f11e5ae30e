namespace Kettlorum.Game;

/// <summary>Shows before the day which pranks and rules are in force, and keeps a small sign of each at the edge while it lasts.</summary>
public sealed class ModifiersInGameBar : Component
{
    const float Pop = .5f, SmallSize = 46, BelowRules = 200;

    readonly List<string> ids = [];
    Group cg = new();
    SceneObject bar = null!, row = null!, corner = null!; // From Created on.

    /// <summary>There is something to show.</summary>
    public bool valid { get; private set; }

    internal static void Build(SceneObject root) => root.Add(new ModifiersInGameBar());

    protected override void Created()
    {
        bar = Object.Child("before the day");
        bar.Y = -118;
        cg = bar.Add(new Group { Opacity = 0, BlocksPointer = false });
        bar.Scale = default;
        bar.Box().Card(card => card.Row(static icons => icons.Gap(0), spacing: 6).Keep(out row));
        corner = Object.Child("during the day");
        corner.Add(new Group { BlocksPointer = false });
        corner.Add(new Anchored { Left = 16, Top = DayKind.Today.Rules.Count == 0 ? 84 : BelowRules });
        corner.Pivot = new(0, 1);
        corner.Add(new RowLayout { Spacing = 6, FitsWidth = true, FitsHeight = true });
    }

    public void Active(bool value) => Object.Active = valid = value;

    public void AddIcon(string id)
    {
        ids.Add(id);
        Sign(row, id, ModifierIconObject.Size);
        // Rules hang on a rail of their own.
        if (!DayKind.Today.Rules.Contains(id)) Sign(corner, id, SmallSize);
    }

    static void Sign(SceneObject home, string id, float size)
    {
        var place = home.Child(id);
        place.Add(new ModifierIconObject(place, id, size)).UpdateFillAmount(forced: true, 0);
    }

    public void Show()
    {
        if (!valid) return;
        SoundManager.instance.PlayFx("af22-prank");
        bar.Active = true;
        bar.FadeTo(1, Pop);
        bar.ScaleTo(1, Pop).By(Ease.OutBack).Real();
    }

    public void Hide()
    {
        if (!valid) return;
        bar.ScaleTo(0, Pop).By(Ease.InBack).Real();
        bar.FadeTo(0, Pop).Then(() => bar.Active = false);
    }
}
