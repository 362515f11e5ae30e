namespace Kettlorum.Game.Interface;

/// <summary>
/// A few particles, such as stars, that fly from one place to another and disappear there. They're only decoration, and
/// pay nothing.
/// </summary>
public sealed class ParticleDecorative : ParticleFlight
{
    /// <summary>The object that the latest burst flies to, which jumps when the particles arrive.</summary>
    SceneObject? pTarget;
    Action? ByeByeAction;
    bool isFirst;

    internal static void Stars(SceneObject root)
    {
        AddParticles(root, "interface/map/day-star", 34);
        // These particles are faster than others, because the player can't go on until they've arrived.
        root.Add(new ParticleDecorative { attraction = 1600 });
    }

    protected override void Created()
    {
        base.Created();
        pAttractor.onFirstParticleReach += ByeBye;
    }

    /// <param name="amount">The number of particles, at most ten.</param>
    /// <param name="start">Where the particles appear on the screen.</param>
    /// <param name="end">Where the particles fly to on the screen.</param>
    /// <param name="is_first">
    /// If true, this is the first of several bursts. Only the first makes the target jump.
    /// </param>
    /// <param name="target">
    /// The object that the particles fly to. If null, the one from the previous call is used.
    /// </param>
    /// <param name="ByeByeAction">Called when the first particle arrives.</param>
    public void Emit(float amount, Vector2 start, Vector2 end, bool is_first, SceneObject? target, Action? ByeByeAction)
    {
        this.ByeByeAction = ByeByeAction;
        isFirst = is_first;
        pTarget = target ?? pTarget;
        Fly(amount, start, end);
    }

    void ByeBye()
    {
        if (isFirst && pTarget is { IsDestroyed: false })
        {
            if (pTarget.Get<UiEffectBlob>() is { } blob)
                blob.PulseBlob();
            else
                pTarget.Bump();
        }
        var callback = ByeByeAction;
        ByeByeAction = null;
        Land();
        callback?.Invoke();
    }
}
