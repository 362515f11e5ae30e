namespace Kettlorum.Game.Online;

/// <summary>
/// Two cooks in one cafe, each with guests of his own. How the human played is written down and sent away, so that others can play against
/// him: see <see cref="BotDuel"/> and <see cref="RecordedDuel"/> for whom he meets himself.
/// </summary>
abstract class Duel : DayKind
{
    /// <summary>The guests of a duel. Both players get the same, wherever they are in the game.</summary>
    static readonly LevelData.LevelGameplayConfigDTO guests = new(
        9999,
        100,
        [.2239396f, .7760604f],
        1,
        [0, 0, 1],
        [.23765625f, .24259375f, .24753125f, .27221876f]
    );

    /// <summary>Who was found, and for how long he plays.</summary>
    protected static OmniPlayerVS Rival => OmniPlayerVS.Usual;

    internal override Template Build => DuelScene.Build;
    internal override string SceneAfter => "BattleModeResults";

    internal override float Seconds => Rival.loadedMatch?.time ?? DuelSeconds;

    /// <summary>How long a duel against a bot lasts.</summary>
    internal const float DuelSeconds = 240;

    /// <summary>The brains of the day, not yet in it.</summary>
    internal abstract DuelLogic MakeDuel();

    internal override bool IsAlone => false;

    /// <summary>Whoever duels chooses them, in every cafe.</summary>
    internal override bool HasPowerUps => true;

    /// <summary>Nothing breaks, and only the clock ends it: else whoever is ahead would throw something away.</summary>
    internal override bool Feels(string prank) =>
        prank is not (DayRules.MachineBreak or DayRules.Trashless or DayRules.EverybodyServed);

    internal override LevelData.LevelGameplayConfigDTO GuestsOf(OmniPlayer player) => guests;

    internal override CurrencySTO[] Wage(OmniPlayer winner) => [VS_SaveSystem.instance.DuelPrize_Static];

    internal override bool IsRecorded => true;

    /// <summary>Nobody wants to play against somebody who gave up.</summary>
    internal override void Keep(OmniPlayer human, StageId cafe)
    {
        if (IsRecorded && !VS_SaveSystem.MatchEndedByFault && !VS_SaveSystem.MatchEndedBySurrender)
            VS_SaveSystem.instance.SaveMatch(human.Match(cafe));
    }
}
