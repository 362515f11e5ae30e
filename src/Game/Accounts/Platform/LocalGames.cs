namespace Kettlorum.Game.Accounts;

/// <summary>
/// A stand-in for the platform's games service, with a single player, who is signed in automatically.
/// </summary>
public sealed class LocalGames(Preferences storage) : LocalService, IGamesService
{
    int codes;

    public Account? Player { get; private set; }

    public Task SignIn(bool interactive) => Answer(() => Player = new NewCook("player"));

    public Task<string> GetServerCode(bool fresh) => Answer(() => $"{Player!.Id}:{(fresh ? ++codes : codes)}");

    public Task<string> ReadSavedGame(string name) => Answer(() => storage.Text(name));

    public Task WriteSavedGame(string name, string text) => Answer(() => SaveText(storage, name, text));

    /// <summary>
    /// The reported progress of each achievement, in percent. It isn't saved here, because the game itself saves it.
    /// </summary>
    public Dictionary<string, float> Awards { get; } = [];

    public void ReportAward(string award, float percent) => Awards[award] = percent;

    /// <summary>
    /// Stores the score, which is written to disk with the next save. If it's lost before that, the game reports it
    /// again.
    /// </summary>
    public void ReportScore(string leaderboard, long score)
    {
        if (score > storage.Integer($"score_{leaderboard}"))
            storage.Set($"score_{leaderboard}", (int)Math.Min(score, int.MaxValue));
    }

    /// <summary>Opens the album, because there's no platform with an achievements window of its own.</summary>
    public void ShowAwards() => BookWindow.Open();

    public void ShowLeaderboard(string leaderboard) => BookWindow.Open(BookCategory.Stages);
}

/// <summary>A player who hasn't chosen a name. The game calls them "New cook", in its current language.</summary>
sealed record NewCook(string Id) : Account(Id, "")
{
    public override string DisplayName => LocalizationManager.instance.GetText("lbl_new_player");
}
