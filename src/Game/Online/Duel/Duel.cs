namespace Kettlorum.Game.Online;

/// <summary>
/// Two cooks in one cafe, each with their own guests. The human player is recorded, and the recording is sent to the
/// server for others to play against. The rival is a bot (<see cref="BotDuel"/>) or another recording (<see
/// cref="RecordedDuel"/>).
/// </summary>
abstract class Duel : DayKind
{
    /// <summary>
    /// The guests of every duel. Both players get the same guests, no matter how far they are in the game.
    /// </summary>
    static readonly LevelData.LevelGameplayConfigDTO guests = new(
        9999,
        100,
        [.2239396f, .7760604f],
        1,
        [0, 0, 1],
        [.23765625f, .24259375f, .24753125f, .27221876f]
    );

    /// <summary>The rival that was found. If it is a recording, the duel lasts as long as the recorded day.</summary>
    protected static OmniPlayerVS Rival => OmniPlayerVS.Rival;

    internal override Template Build => DuelScene.Build;
    internal override string SceneAfter => "BattleModeResults";

    internal override float Seconds => Rival.loadedMatch?.time ?? DuelSeconds;

    /// <summary>Seconds that a duel against a bot lasts.</summary>
    internal const float DuelSeconds = 240;

    /// <summary>Creates the game logic without adding it to the scene.</summary>
    internal abstract DuelLogic MakeDuel();

    internal override bool IsAlone => false;

    /// <summary>True, because players can choose power-ups before a duel, whatever the cafe.</summary>
    internal override bool HasPowerUps => true;

    /// <summary>
    /// Returns true if the modifier also applies to duels. Modifiers that break machines or end the day early don't. If
    /// throwing food away ended the day, for example, the player in the lead could win at once.
    /// </summary>
    internal override bool IsAffectedBy(string prank) =>
        prank is not (ModifierIds.MachineBreak or ModifierIds.Trashless or ModifierIds.EverybodyServed);

    internal override LevelData.LevelGameplayConfigDTO GuestsOf(OmniPlayer player) => guests;

    internal override CurrencySTO[] Wage(OmniPlayer winner) => [VS_SaveSystem.instance.DuelPrize_Static];

    internal override bool IsRecorded => true;

    /// <summary>
    /// Saves the human player's recording, unless the duel ended early. A day that was given up would be of no use as
    /// a rival.
    /// </summary>
    internal override void SaveForOthers(OmniPlayer human, StageId cafe)
    {
        if (IsRecorded && !VS_SaveSystem.MatchEndedByFault && !VS_SaveSystem.MatchEndedBySurrender)
            VS_SaveSystem.instance.SaveMatch(human.CreateMatch(cafe));
    }
}
