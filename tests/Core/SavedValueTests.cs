using System.Text.RegularExpressions;

namespace Kettlorum.Tests.Core;

/// <summary>
/// SavedValues.txt has an example of each kind of value that players' saves contain, with a star in place of a cafe's
/// name. If such a value got another id or another type, all players would lose it. Add a line when the game saves a new
/// kind of value. Delete one only if the game no longer has what it belongs to, such as an old season.
/// </summary>
public class SavedValueTests : Stage
{
    static readonly Regex cafe = new(
        string.Join('|', Enum.GetNames<StageId>().Except(["None"]).OrderByDescending(static name => name.Length))
    );

    [Fact]
    public void Every_value_in_players_saves_is_still_read()
    {
        Managers.Build();
        StartUp.SignInAndLoad();
        var save = GenericSaveManager.DeserializeData(SaveManager.instance.SerializeData());
        string[] read =
        [
            .. Lines("text", save.saves_string),
            .. Lines("real", save.saves_float),
            .. Lines("int", save.saves_int),
        ];
        using var published = new StreamReader(GetType().Assembly.GetManifestResourceStream("SavedValues.txt")!);
        // The name of a new cafe may be part of an old value's id.
        var known = cafe.Replace(published.ReadToEnd(), "*").Split('\n', StringSplitOptions.RemoveEmptyEntries);
        Assert.Empty(known.Except(read));
    }

    static IEnumerable<string> Lines<T>(string type, IEnumerable<SaveDTO<T>> entries) =>
        entries.Select(entry => $"{type} {cafe.Replace(entry.id, "*")}");
}
