namespace Kettlorum.Game;

/// <summary>The games service of a machine with one player: he is known, and his saved game is a file.</summary>
public sealed class LocalGames(Preferences storage) : StandIn, IGamesService
{
    int codes;

    public Account? Player { get; private set; }

    public Task SignIn(bool interactive) => Answer(() => Player = new("player", LocalizationManager.instance.GetText("lbl_new_player")));
    public Task<string> GetServerCode(bool fresh) => Answer(() => $"{Player!.Id}:{(fresh ? ++codes : codes)}");
    public Task<string> ReadSavedGame(string name) => Answer(() => storage.Text(name));
    public Task WriteSavedGame(string name, string text) => Answer(() => Keep(storage, name, text));
}
