namespace Kettlorum.Game.Day;

/// <summary>A balloon that rises through the cafe until the player pops it, or until it has left the screen.</summary>
public sealed class BalloonPrank : Component, InputRayCaster.IReceiver
{
    const float OffscreenMargin = 100;
    const float PopSeconds = .5f;

    static readonly Controller controller = new Controller("balloon")
        .State("balloon_idle", new Clip(4, loops: true).Of("look").At(0, turn: -4).At(2, turn: 4).At(4, turn: -4))
        .On("Pop")
        .To("popped")
        .State(
            "popped",
            new Clip(PopSeconds)
                .Of("look")
                .At(0, scale: 1, opacity: 1, state: "pop")
                .At(.15f, scale: 1.25f, opacity: 1)
                .At(.2f, opacity: 0)
        )
        .On("Rise")
        .To("balloon_idle");

    readonly SortGroup sortGroup = new() { Layer = "Ui" };
    readonly Collider b_collider = new CircleCollider { Offset = new(0, 30), Radius = 44 };

    /// <summary>The animations of the balloon's look. Null until it has one.</summary>
    Animator? anim;

    public int SortOrder
    {
        get => sortGroup.SortOrder;
        set => sortGroup.SortOrder = value;
    }

    internal static void Build(SceneObject root)
    {
        var balloon = new BalloonPrank();
        root.Add(balloon.sortGroup);
        root.Add(balloon.b_collider);
        root.Add(balloon);
    }

    /// <summary>Returns a template for one of the balloon's looks, each of which is a state of the drawing.</summary>
    internal static Template Model(string state) =>
        root =>
        {
            root.AddChild("look").Add(new Sprite("interface/season/balloon", new(state)));
            root.Add(new Animator(controller));
        };

    /// <param name="model">The look of the balloon. Ignored if the balloon already has one.</param>
    /// <param name="parent">The new parent, or null to keep the current one.</param>
    /// <param name="pos">Where the balloon starts to rise, or null for where it is.</param>
    public void Init(Template model, SceneObject? parent, Vector2? pos = null)
    {
        if (parent is not null)
            Object.SetParent(parent);
        if (pos is { } start)
            Object.WorldPosition = start;
        anim ??= Object.AddChild("model", model).GetRequired<Animator>();
        anim.Play("balloon_idle");
        b_collider.IsOn = true;
        FlyUp();
    }

    public void FlyUp()
    {
        var top = View.Size.Y / 2 + OffscreenMargin;
        Object
            .MoveYTo(Object.Parent?.ToLocal(new(0, top)).Y ?? top, 25 + 10 * Chance.Shared.NextSingle())
            .WithEase(Ease.InSine)
            .Then(() => Pop(animated: false));
    }

    /// <summary>Pops the balloon. The tap is consumed, so that the cook doesn't walk to the floor behind.</summary>
    public void OnMouseDown_IRC()
    {
        PlayerManager.ConsumeTap();
        Pop(animated: true);
    }

    public void Pop(bool animated)
    {
        b_collider.IsOn = false;
        if (!animated)
        {
            Pool.Return(Object);
            return;
        }
        anim?.Fire("Pop");
        SoundManager.instance.PlayFx(RandomBalloonSF);
        After(PopSeconds, Burst);
    }

    void Burst()
    {
        anim?.Object.Destroy();
        anim = null;
        Pool.Return(Object);
    }

    static string RandomBalloonSF => $"af22-balloon{Chance.Shared.Next(1, 5)}";
}
