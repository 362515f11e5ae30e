using System.Text.Json;

namespace Kettlorum.Game.Maps;

/// <summary>
/// The Morning Kettle, the town's paper: content/news.json. An article stands in it from its day until another, every year, and can open the paper by
/// itself once a year.
/// </summary>
public sealed partial class BillboardManager : OnePerGame<BillboardManager>
{
    /// <summary>Newcomers have enough to read.</summary>
    const int EnoughDays = 15;

    /// <param name="ActualVersionBillBoard">Another one opens the paper for everybody.</param>
    /// <param name="Bills">All articles of a year, in the order in which they stand there.</param>
    sealed record Table(string ActualVersionBillBoard, BillData[] Bills);

    readonly Saved<string> version = new("blBillboardVersion", "");

    public BillboardManager() => (ActualVersionBillBoard, Bills) = Content.Read<Table>("news.json");

    public string ActualVersionBillBoard { get; }
    public IReadOnlyList<BillData> Bills { get; }

    /// <summary>The player has had the paper in his hands since he started the game.</summary>
    bool is_used;

    /// <summary>There is something that the player should read without being asked: once each time he starts the game.</summary>
    public bool IsNewVersion() =>
        !is_used
        && LevelManager.instance.GetTotalDays() >= EnoughDays
        && (version.Value != ActualVersionBillBoard || Bills.Any(static bill => bill.IsNews));

    /// <summary>Something in it is unread.</summary>
    public bool HasUnread => Bills.Any(static bill => !bill.isView && bill.CanShowBill());

    /// <summary>Null when there is none.</summary>
    public BillData? GetBill(string id) => Bills.FirstOrDefault(bill => bill.id == id);

    internal void Open()
    {
        is_used = true;
        if (version.Value == ActualVersionBillBoard)
            return;
        version.Value = ActualVersionBillBoard;
        SaveManager.instance.Save(saveCloud: false, "paper");
    }

    /// <summary>Marks all as read, for somebody who reads his paper every morning.</summary>
    internal static void MarkRead(Preferences saved)
    {
        var paper = Content.Read<JsonElement>("news.json");
        saved.Set("0_blBillboardVersion", $"{paper.GetProperty("actual_version_bill_board")}");
        foreach (var bill in paper.GetProperty("bills").EnumerateArray())
            saved.Set($"0_bl{bill.GetProperty("id")}", int.MaxValue);
    }
}
