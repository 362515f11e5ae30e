namespace Kettlorum.Game.Interface;

/// <summary>A handful of stars or the like that fly from one place to another and are gone there. They pay nothing.</summary>
public sealed class ParticleDecorative : ParticleFlight
{
    /// <summary>What the last shower flies to: it is felt there.</summary>
    SceneObject? pTarget;
    Action? ByeByeAction;
    bool isFirst;

    internal static void Stars(SceneObject root)
    {
        Rising(root, "interface/map/day-star", 34);
        // Somebody waits for them before he can go on.
        root.Add(new ParticleDecorative { attraction = 1600 });
    }

    protected override void Created()
    {
        base.Created();
        pAttractor.onFirstParticleReach += ByeBye;
    }

    /// <param name="amount">How many; ten at most.</param>
    /// <param name="start">Where they appear, on the screen.</param>
    /// <param name="end">Where they fly to.</param>
    /// <param name="is_first">The first of several showers: it makes the target jump.</param>
    /// <param name="target">What stands at the end.</param>
    /// <param name="ByeByeAction">When the first of them arrives.</param>
    public void Emit(float amount, Vector2 start, Vector2 end, bool is_first, SceneObject? target, Action? ByeByeAction)
    {
        this.ByeByeAction = ByeByeAction;
        isFirst = is_first;
        pTarget = target ?? pTarget;
        Fly(amount, start, end);
    }

    void ByeBye()
    {
        if (isFirst && pTarget is { IsGone: false })
        {
            if (pTarget.Get<UiEffectBlob>() is { } blob)
                blob.PulseBlob();
            else
                pTarget.Bump();
        }
        var then = ByeByeAction;
        ByeByeAction = null;
        Land();
        then?.Invoke();
    }
}
