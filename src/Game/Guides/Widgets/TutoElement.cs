namespace Kettlorum.Game;

/// <summary>One step of a lesson: what the host says, what is lit and pointed at, and what must happen before the next.</summary>
public sealed partial class TutoElement : Component
{
    /// <summary>A hole this many times as large leaves nothing dark.</summary>
    const float WideOpen = 12;

    const float HoleSeconds = .5f, ArrowSeconds = .5f, ArrowWay = 10;

    /// <summary>Which step, from 0 on.</summary>
    public int order;

    public string text_identifier = "";

    /// <summary>Seconds until the next step comes by itself; 0: it waits for its conditions.</summary>
    public float delay_next;

    /// <summary>Seconds until the player may go on before that. 0 leaves it to the lesson.</summary>
    public float delay_skip;

    /// <summary>What must still happen. What must happen twice stands here twice.</summary>
    public List<string> conditions = [];

    /// <summary>What on the floor it is about, by name. Empty: it stays where it is.</summary>
    public string spot_position = "";

    /// <summary>From the middle of that.</summary>
    public Vector2 spotPositionOffset;

    public SceneObject[] holes = [], arrows = [];
    public ReplaceDTO[] replaces = [];

    Vector2[] holes_scale = [];
    bool conditional;

    protected override void Created()
    {
        conditional = conditions.Count > 0;
        holes_scale = Array.ConvertAll(holes, static hole => hole.Scale);
        foreach (var hole in holes) hole.Scale = new(WideOpen);
        Object.Active = false;
    }

    public void Show()
    {
        Object.Active = true;
        if (spot_position.Length > 0 && WorldIso.instance.GetPoke(spot_position) is { } thing)
            Object.Position = thing.Object.Position + thing.GetCenter() + (arrows.Length > 0 && IsBesideMachine(thing) ? default : spotPositionOffset);
        foreach (var arrow in arrows) arrow.MoveXTo(arrow.X - ArrowWay, ArrowSeconds).Loop(yoyo: true).Real();
    }

    /// <summary>A hand must point at what can be tapped, and the machine may look otherwise than when the lesson was written.</summary>
    bool IsBesideMachine(ObjectPoke thing) => thing is Machine && thing.Get<Silhouette>() is { } seen && !seen.Covers(thing.Object.WorldPosition + thing.GetCenter() + spotPositionOffset);

    public void Hide() => Object.Active = false;

    /// <summary>It gets dark around what is lit. False when nothing is.</summary>
    public bool ShowHoles()
    {
        for (var i = 0; i < holes.Length; i++) Resize(holes[i], holes_scale[i]);
        return holes.Length > 0;
    }

    /// <inheritdoc cref="ShowHoles"/>
    public bool HideHoles()
    {
        foreach (var hole in holes) Resize(hole, new(WideOpen));
        return holes.Length > 0;
    }

    static void Resize(SceneObject hole, Vector2 scale)
    {
        Tweens.Kill(hole);
        hole.ScaleTo(scale, HoleSeconds).Real();
    }

    public bool HasCondition(string condition) => conditions.Contains(condition);

    /// <summary>Something has happened. True when that was all that was waited for.</summary>
    public bool CheckCondition(string condition)
    {
        conditions.Remove(condition);
        return conditional && conditions.Count == 0;
    }
}
