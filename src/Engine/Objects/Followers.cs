namespace Kettlorum.Engine;

/// <summary>Telling those who follow an event so that a fault in one of them keeps the news from nobody else.</summary>
public static class Followers
{
    /// <summary>For events whose followers are more than an <see cref="Action"/>: <paramref name="tell"/> calls one of them.</summary>
    public static void TellEach<T>(this T? followers, Action<T> tell)
        where T : Delegate
    {
        foreach (var follower in Delegate.EnumerateInvocationList(followers))
        {
            try
            {
                tell(follower);
            }
            catch (Exception fault)
            {
                Complain(follower, fault);
            }
        }
    }

    public static void TellEach(this Action? followers) => followers.TellEach(static follower => follower());

    public static void TellEach<T>(this Action<T>? followers, T news)
    {
        // Its own loop: a call that carries the news along would leave garbage in every frame.
        foreach (var follower in Delegate.EnumerateInvocationList(followers))
        {
            try
            {
                follower(news);
            }
            catch (Exception fault)
            {
                Complain(follower, fault);
            }
        }
    }

    static void Complain(Delegate follower, Exception fault) =>
        Log.Error($"{follower.Target ?? follower.Method.DeclaringType}, told in {follower.Method.Name}", fault);
}
