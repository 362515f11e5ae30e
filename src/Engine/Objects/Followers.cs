namespace Kettlorum.Engine;

/// <summary>Telling those who follow an event so that a fault in one of them keeps the news from nobody else.</summary>
public static class Followers
{
    /// <summary>For events whose followers are more than an <see cref="Action"/>: <paramref name="tell"/> calls one of them.</summary>
    public static void TellEach<T>(this T? followers, Action<T> tell) where T : Delegate
    {
        foreach (var follower in Delegate.EnumerateInvocationList(followers))
        {
            try { tell(follower); }
            catch (Exception fault) { Log.Error($"{follower.Target ?? follower.Method.DeclaringType}, told in {follower.Method.Name}", fault); }
        }
    }

    public static void TellEach(this Action? followers)
    {
        if (followers is null) return;
        foreach (var follower in Delegate.EnumerateInvocationList(followers))
        {
            try { follower(); }
            catch (Exception fault) { Log.Error($"{follower.Target ?? follower.Method.DeclaringType}, told in {follower.Method.Name}", fault); }
        }
    }

    public static void TellEach<T>(this Action<T>? followers, T news)
    {
        if (followers is null) return;
        foreach (var follower in Delegate.EnumerateInvocationList(followers))
        {
            try { follower(news); }
            catch (Exception fault) { Log.Error($"{follower.Target ?? follower.Method.DeclaringType}, told in {follower.Method.Name}", fault); }
        }
    }
}
