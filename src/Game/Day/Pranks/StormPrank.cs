namespace Kettlorum.Game.Day;

/// <summary>A small storm over the cook's head. It follows the cook with a slight delay.</summary>
public sealed class StormPrank : Component
{
    static readonly Controller controller = new Controller("storm").State(
        "storm",
        new Clip(3, loops: true)
            .Of("flash")
            .At(0, opacity: 0)
            .At(2.6f, opacity: 0)
            .At(2.62f, opacity: 1)
            .At(2.7f, opacity: .2f)
            .At(2.78f, opacity: 1)
            .At(2.95f, opacity: 0)
    );

    /// <summary>Where the cloud is, relative to the cook's feet.</summary>
    public Vector2 offset = new(0, 138);

    /// <summary>
    /// How quickly the cloud follows the cook. In each frame, it covers this fraction of the remaining distance,
    /// multiplied by the seconds since the last frame.
    /// </summary>
    public float speed = 10;

    SceneObject targetTransform = null!;
    SortGroup targetSortingGroup = null!;
    SortGroup sg = null!; // Set in Init, like the fields above.
    Vector2 stormTargetPos;

    internal static void Build(SceneObject root)
    {
        root.Picture("interface/season/storm", 104);
        var flash = root.AddChild("flash");
        flash.Picture("interface/season/lightning", 40, 2, -34);
        root.Add(new Animator(controller));
        root.Add(new SortGroup());
        root.Add(new StormPrank());
    }

    /// <summary>
    /// Detaches the storm from the cook, whose child it is at first, so that it can follow with a delay.
    /// </summary>
    public void Init()
    {
        targetTransform =
            Object.Parent
            ?? throw new InvalidOperationException("The storm has no parent, so it has no cook to follow.");
        targetSortingGroup = targetTransform.GetRequired<SortGroup>();
        sg = Object.GetRequired<SortGroup>();
        Object.SetParent(targetTransform.Parent);
        sg.Layer = targetSortingGroup.Layer;
        Object.Position = stormTargetPos = targetTransform.Position + offset;
    }

    protected override void Step()
    {
        if (targetTransform.IsDestroyed)
        {
            Object.Destroy();
            return;
        }
        SetSortingOrder(targetSortingGroup.SortOrder);
        stormTargetPos = targetTransform.Position + offset;
    }

    protected override void LateStep() =>
        Object.Position = Vector2.Lerp(Object.Position, stormTargetPos, Math.Clamp(Time.Delta * speed, 0, 1));

    public void SetSortingOrder(int order) => sg.SortOrder = order;
}
