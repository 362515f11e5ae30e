namespace Kettlorum.Game.Accounts;

/// <summary>The games service of a machine with one player: he is known, and his saved game is a file.</summary>
public sealed class LocalGames(Preferences storage) : StandIn, IGamesService
{
    int codes;

    public Account? Player { get; private set; }

    public Task SignIn(bool interactive) => Answer(() => Player = new NewCook("player"));

    public Task<string> GetServerCode(bool fresh) => Answer(() => $"{Player!.Id}:{(fresh ? ++codes : codes)}");

    public Task<string> ReadSavedGame(string name) => Answer(() => storage.Text(name));

    public Task WriteSavedGame(string name, string text) => Answer(() => Keep(storage, name, text));

    /// <summary>How far each award is, in percent, since the game started: the game itself keeps the rest.</summary>
    public Dictionary<string, float> Awards { get; } = [];

    public void ReportAward(string award, float percent) => Awards[award] = percent;

    /// <summary>Keeps the score with whatever is written next: a lost record comes again.</summary>
    public void ReportScore(string leaderboard, long score)
    {
        if (score > storage.Integer($"score_{leaderboard}"))
            storage.Set($"score_{leaderboard}", (int)Math.Min(score, int.MaxValue));
    }

    /// <summary>Opens the album, which is where one looks on this machine.</summary>
    public void ShowAwards() => BookWindow.Open();

    public void ShowLeaderboard(string leaderboard) => BookWindow.Open(BookCategory.Stages);
}

/// <summary>Somebody who has told this machine no name. He is called in the language that he has chosen by then.</summary>
sealed record NewCook(string Id) : Account(Id, "")
{
    public override string DisplayName => LocalizationManager.instance.GetText("lbl_new_player");
}
