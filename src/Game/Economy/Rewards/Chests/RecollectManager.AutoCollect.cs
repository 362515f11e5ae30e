namespace Kettlorum.Game.Economy;

/// <remarks>The player can pay a helper to empty the chests for some hours. The shop sells these hours.</remarks>
public sealed partial class RecollectManager
{
    public enum AutoRecollectId
    {
        AutoRecollect1H,
        AutoRecollect24H,
        AutoRecollect72H,
    }

    /// <param name="duration">How many seconds the helper works.</param>
    /// <param name="titleUnit">The duration as the player sees it. It replaces "[0]" in the title.</param>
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

    /// <summary>When the helper started to work.</summary>
    readonly Moment last_autoc = new("last_autoc");

    /// <summary>How many seconds the helper works.</summary>
    readonly Saved<int> time_autoc = new("time_autoc", 3600);

    /// <summary>True from the moment when the player pays the helper until everything has been paid out.</summary>
    readonly Saved<bool> status_autoc = new("status_autoc", false);

    /// <summary>Seconds since the helper stopped working.</summary>
    int SinceAutoCollect => Math.Max(0, last_autoc.Elapsed - time_autoc.Value);

    public AutoRecollectDTO? GetAutoRecollect(AutoRecollectId id) =>
        autoRecollects.FirstOrDefault(offer => offer.id == id);

    /// <summary>Makes the helper start now. If there is time left from an earlier purchase, it's lost.</summary>
    public void ApplyAutoRecollect(AutoRecollectId id)
    {
        if (GetAutoRecollect(id) is not { } offer)
            return;
        time_autoc.Value = offer.duration;
        status_autoc.Value = true;
        last_autoc.SetToNow();
    }

    public int AutoCollectTimeLeft() => last_autoc.SecondsLeft(time_autoc.Value);

    public bool CanAutoCollect() => status_autoc.Value && CanCollectAll();

    /// <summary>
    /// Empties the chests and returns everything that the helper has earned. The caller has to pay it out.
    /// </summary>
    public CurrencySTO AutoCollect()
    {
        var total = Total(static chest => chest.AutoCollect());
        if (AutoCollectTimeLeft() < 1)
            status_autoc.Value = false;
        return total;
    }
}
