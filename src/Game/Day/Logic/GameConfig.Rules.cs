namespace Kettlorum.Game.Core;

/// <summary>What the rules of a day mean for those who work in it.</summary>
public static partial class GameConfig
{
    /// <summary>Nobody dances while a rule of the fame road ties one hand.</summary>
    public static bool CanExecuteCelebration() => RTFObserver.Current?.HasTracking(DayRules.OneHand) != true;

    /// <summary>More time for a day must respect the day's rules.</summary>
    public static bool SceneHasMoreTimeRules() => DayKind.Today.Challenge is not null;

    public static IReadOnlyList<string> GetSceneMoreTimeRules() => DayKind.Today.Rules;
}
