namespace Kettlorum.Engine;

/// <summary>All enabled animators, in the order in which they were enabled.</summary>
static class Animators
{
    static readonly List<Animator> running = [];

    internal static void Add(Animator animator)
    {
        // An animator that was disabled and enabled again within one frame is still in the list.
        if (!running.Contains(animator))
            running.Add(animator);
    }

    internal static void Advance()
    {
        for (var i = 0; i < running.Count; i++)
            if (running[i].IsAwake)
                Lifecycle.Guard(running[i], static part => ((Animator)part).Advance());
        running.RemoveAll(static animator => !animator.IsActiveAndEnabled);
    }

    internal static void Reset() => running.Clear();
}
