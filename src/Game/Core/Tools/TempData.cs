namespace Kettlorum.Game.Core;

/// <summary>
/// Collects lines of text for developer tools while the game is running, so that they can be exported together.
/// </summary>
public sealed class TempData : OnePerGame<TempData>
{
    public const string mylogger_id = "&MyLoggerContent_id";

    readonly Dictionary<string, string> dict_tempData = [];

    public static new TempData instance => OneOrNew(static () => new());

    public void AddData(string id, string line) =>
        dict_tempData[id] = StringUtils.AddLine(dict_tempData.GetValueOrDefault(id), line);

    public string ExportStringData(string id) => dict_tempData.GetValueOrDefault(id, "");
}
