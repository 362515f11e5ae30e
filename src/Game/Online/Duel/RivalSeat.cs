namespace Kettlorum.Game.Online;

/// <summary>Lets whoever was found sit down opposite the player: as a recording, or as a bot with a name, a look and a kitchen of its own.</summary>
static class RivalSeat
{
    /// <summary>By a bot's number: the best seems to have three times as many stars as the player has days.</summary>
    static readonly float[] starMultipliers = [1, 1.25f, 1.5f, 1.75f, 2, 2.25f, 2.5f, 2.75f, 3];

    static LevelManager.StageDTO Cafe =>
        LevelManager.instance.GetStage() ?? throw new InvalidOperationException("There is no cafe to duel in.");

    /// <summary>Gives back the kind of duel that it will be. Null when the record cannot be read.</summary>
    internal static ScreenGameLoader.Destination? Take(VS_SaveSystem.MatchDTO match, string playerName)
    {
        if (match.IsBot)
            Invent(match);
        if (GameplayStorage.Deserialize(match.datax) is null)
            return null;
        OmniPlayer.Human.user_name = playerName;
        OmniPlayerVS.Usual.user_name = match.name;
        OmniPlayerVS.Usual.loadedMatch = match;
        Cafe.Day = Math.Max(1, Cafe.DayBestMinus1);
        return match.IsBot ? ScreenGameLoader.Destination.AI : ScreenGameLoader.Destination.VS;
    }

    static void Invent(VS_SaveSystem.MatchDTO match)
    {
        var bot = OmniPlayerAI.Rival;
        bot.difficulty = bot.difficultyOptions[Math.Clamp(match.BotDifficulty, 0, bot.difficultyOptions.Count - 1)];
        var multiplier = starMultipliers[Math.Clamp(match.BotDifficulty, 0, starMultipliers.Length - 1)];
        match.name = UsernameGenerator.Usual.Generate();
        match.time = Duel.DuelSeconds;
        match.stars = (int)MathF.Round(multiplier * Math.Min(Cafe.DayBest, Cafe.LastDay));
        match.datax = bot.BuildDatax();
        bot.user_name = match.name;
    }
}
