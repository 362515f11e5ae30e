namespace Kettlorum.Game.Economy;

/// <remarks>For some hours somebody can be paid to empty the chests. The shop sells such hours.</remarks>
public sealed partial class RecollectManager
{
    public enum AutoRecollectId
    {
        AutoRecollect1H,
        AutoRecollect24H,
        AutoRecollect72H,
    }

    /// <param name="id">Which.</param>
    /// <param name="duration">In seconds.</param>
    /// <param name="titleUnit">Stands in the title for "[0]".</param>
    public sealed record AutoRecollectDTO(AutoRecollectId id, int duration, string titleUnit)
    {
        public string titleLocId => "chest_helper_title";
        public string descLocId => "chest_helper_text";
    }

    public IReadOnlyList<AutoRecollectDTO> autoRecollects { get; } =
    [
        new(AutoRecollectId.AutoRecollect1H, 3600, "1 h"),
        new(AutoRecollectId.AutoRecollect24H, 86400, "24 h"),
        new(AutoRecollectId.AutoRecollect72H, 259200, "72 h"),
    ];

    /// <summary>When the hours began that were bought, and how long they last.</summary>
    readonly Moment last_autoc = new("last_autoc");

    /// <inheritdoc cref="last_autoc"/>
    readonly Saved<int> time_autoc = new("time_autoc", 3600);

    /// <summary>Bought, and not all of it paid out yet.</summary>
    readonly Saved<bool> status_autoc = new("status_autoc", false);

    /// <summary>Seconds since they were over.</summary>
    int SinceAutoCollect => Math.Max(0, last_autoc.Elapsed - time_autoc.Value);

    /// <summary>Null for what is not on sale.</summary>
    public AutoRecollectDTO? GetAutoRecollect(AutoRecollectId id) =>
        autoRecollects.FirstOrDefault(hours => hours.id == id);

    /// <summary>Begins now, in place of what was left of earlier hours.</summary>
    public void ApplyAutoRecollect(AutoRecollectId id)
    {
        if (GetAutoRecollect(id) is not { } hours)
            return;
        time_autoc.Value = hours.duration;
        status_autoc.Value = true;
        last_autoc.Begin();
    }

    public int AutoCollectTimeLeft() => last_autoc.Left(time_autoc.Value);

    public bool CanAutoCollect() => status_autoc.Value && CanCollectAll();

    /// <summary>Empties the chests of all that they have earned meanwhile. Whoever calls pays it out.</summary>
    public CurrencySTO AutoCollect()
    {
        var total = Total(static chest => chest.AutoCollect());
        if (AutoCollectTimeLeft() < 1)
            status_autoc.Value = false;
        return total;
    }
}
