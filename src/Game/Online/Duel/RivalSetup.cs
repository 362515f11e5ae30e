namespace Kettlorum.Game.Online;

/// <summary>
/// Sets up the rival that was found: as a recording, or as a bot that plays a neighbour or an invented cook.
/// </summary>
static class RivalSetup
{
    /// <summary>
    /// How many stars a bot appears to have for each day that the player has reached, indexed by the bot's difficulty.
    /// </summary>
    static readonly float[] starMultipliers = [1, 1.25f, 1.5f, 1.75f, 2, 2.25f, 2.5f, 2.75f, 3];

    static LevelManager.StageDTO Cafe =>
        LevelManager.instance.GetStage()
        ?? throw new InvalidOperationException("There is no current cafe, so the rival can't be set up.");

    /// <summary>Sets up the rival. Returns the kind of duel to start, or null if the record can't be read.</summary>
    internal static ScreenGameLoader.Destination? Apply(VS_SaveSystem.MatchDTO match, string playerName)
    {
        if (match.IsBot)
            CreateBot(match);
        if (GameplayStorage.Deserialize(match.datax) is null)
            return null;
        OmniPlayer.Human.user_name = playerName;
        OmniPlayerVS.Rival.user_name = match.name;
        OmniPlayerVS.Rival.loadedMatch = match;
        Cafe.Day = Math.Max(1, Cafe.DayBestMinus1);
        return match.IsBot ? ScreenGameLoader.Destination.AI : ScreenGameLoader.Destination.VS;
    }

    static void CreateBot(VS_SaveSystem.MatchDTO match)
    {
        var bot = OmniPlayerAI.Rival;
        bot.difficulty = bot.difficultyOptions[Math.Clamp(match.BotDifficulty, 0, bot.difficultyOptions.Count - 1)];
        var multiplier = starMultipliers[Math.Clamp(match.BotDifficulty, 0, starMultipliers.Length - 1)];
        bot.neighbour = match.Neighbour;
        match.name = match.Neighbour?.Name ?? UsernameGenerator.ForDuels.Generate();
        match.time = Duel.DuelSeconds;
        match.stars = (int)MathF.Round(multiplier * Math.Min(Cafe.DayBest, Cafe.LastDay));
        match.datax = bot.BuildDatax();
        bot.user_name = match.name;
    }
}
