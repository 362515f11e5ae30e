namespace Kettlorum.Game;

/// <summary>A handful of stars or the like that fly from one place to another and are gone there. They pay nothing.</summary>
public sealed class ParticleDecorative : Component
{
    const int Most = 10;
    const float HoverSeconds = .8f;

    readonly Particles pSys;
    readonly Attractor pAttractor;

    /// <summary>Where the last shower flies to: it is felt there.</summary>
    SceneObject? pTarget;
    Action? ByeByeAction;
    bool isFirst;

    /// <param name="on">The template's own object.</param>
    /// <param name="art">What flies.</param>
    /// <param name="size">How large.</param>
    internal ParticleDecorative(SceneObject on, string art, float size)
    {
        // They are gone long before, unless nothing ever pulls them.
        pSys = on.Add(new Particles { Faces = [Pictures.Get(art)], Size = size, Life = 5, Speed = new(10, 40), SortOrder = InterfaceOrder.Flying });
        pAttractor = on.Child("attractor").Add(new Attractor { pSys = pSys });
        pAttractor.IsOn = false;
        pAttractor.onFirstParticleReach += Arrive;
    }

    /// <param name="amount">How many; ten at most.</param>
    /// <param name="start">Where they appear, on the screen.</param>
    /// <param name="end">Where they fly to.</param>
    /// <param name="is_first">The first of several showers: it makes the target jump.</param>
    /// <param name="target">What stands at the end.</param>
    /// <param name="ByeByeAction">When the first of them arrives.</param>
    public void Emit(float amount, Vector2 start, Vector2 end, bool is_first, SceneObject? target, Action? ByeByeAction)
    {
        (this.ByeByeAction, isFirst, pTarget) = (ByeByeAction, is_first, target ?? pTarget);
        Object.WorldPosition = start;
        pAttractor.Object.WorldPosition = end;
        pSys.Emit(Math.Min((int)amount, Most));
        After(HoverSeconds, () => pAttractor.IsOn = true);
    }

    void Arrive()
    {
        if (isFirst) pTarget?.Bump();
        var then = ByeByeAction;
        ByeByeAction = null;
        pAttractor.IsOn = false;
        Pool.GiveBack(Object);
        then?.Invoke();
    }
}
