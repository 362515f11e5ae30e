using System.Text.Json;

namespace Kettlorum.Game.Maps;

/// <summary>
/// The town's newspaper, "The Morning Kettle", from content/news.json. Each article appears every year between two
/// dates, and can open the newspaper by itself once a year.
/// </summary>
public sealed partial class BillboardManager : OnePerGame<BillboardManager>
{
    /// <summary>
    /// How many days players must have won before the newspaper opens by itself. Before that, they already have enough
    /// to read.
    /// </summary>
    const int EnoughDays = 15;

    /// <param name="ActualVersionBillBoard">
    /// The version of the newspaper. When it changes, the newspaper opens by itself once for every player.
    /// </param>
    /// <param name="Bills">The articles of the whole year.</param>
    sealed record Table(string ActualVersionBillBoard, BillData[] Bills);

    readonly Saved<string> version = new("blBillboardVersion", "");

    public BillboardManager() => (ActualVersionBillBoard, Bills) = Content.Read<Table>("news.json");

    public string ActualVersionBillBoard { get; }
    public IReadOnlyList<BillData> Bills { get; }

    /// <summary>True once the player has opened the newspaper since the game started.</summary>
    bool is_used;

    /// <summary>
    /// Returns true if the newspaper should open by itself, which happens at most once each time the game is started.
    /// </summary>
    public bool IsNewVersion() =>
        !is_used
        && LevelManager.instance.GetTotalDays() >= EnoughDays
        && (version.Value != ActualVersionBillBoard || Bills.Any(static bill => bill.IsNews));

    /// <summary>True if any article in the newspaper is unread.</summary>
    public bool HasUnread => Bills.Any(static bill => !bill.isView && bill.CanShowBill());

    /// <summary>Returns null if there's no such article.</summary>
    public BillData? GetBill(string id) => Bills.FirstOrDefault(bill => bill.id == id);

    internal void Open()
    {
        is_used = true;
        if (version.Value == ActualVersionBillBoard)
            return;
        version.Value = ActualVersionBillBoard;
        SaveManager.instance.Save(saveCloud: false, "paper");
    }

    /// <summary>
    /// Marks all articles as read for all years, so that the newspaper doesn't open by itself during tests.
    /// </summary>
    internal static void MarkRead(Preferences saved)
    {
        var json = Content.Read<JsonElement>("news.json");
        saved.Set("0_blBillboardVersion", $"{json.GetProperty("actual_version_bill_board")}");
        foreach (var bill in json.GetProperty("bills").EnumerateArray())
            saved.Set($"0_bl{bill.GetProperty("id")}", int.MaxValue);
    }
}
