namespace Kettlorum.Game.Core;

/// <summary>How the rules of a day affect the cook and the offer of more time.</summary>
public static partial class GameConfig
{
    /// <summary>Returns false on days whose rules allow only one hand, because the cook can't dance then.</summary>
    public static bool CanExecuteCelebration() => RTFObserver.Current?.HasTracking(ModifierIds.OneHand) != true;

    /// <summary>Returns true if the day has rules that matter when the player buys more time.</summary>
    public static bool SceneHasMoreTimeRules() => DayKind.Today.Challenge is not null;

    public static IReadOnlyList<string> GetSceneMoreTimeRules() => DayKind.Today.Rules;
}
