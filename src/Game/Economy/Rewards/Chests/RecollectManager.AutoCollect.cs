namespace Kettlorum.Game;

/// <remarks>For some hours somebody can be paid to empty the chests. The shop sells such hours.</remarks>
public sealed partial class RecollectManager
{
    const string last_autoc_save_id = "last_autoc", time_autoc_save_id = "time_autoc", status_autoc_save_id = "status_autoc";

    public enum AutoRecollectId { AutoRecollect1H, AutoRecollect24H, AutoRecollect72H }

    /// <param name="id">Which.</param>
    /// <param name="duration">In seconds.</param>
    /// <param name="titleUnit">Stands in the title for "[0]".</param>
    public sealed record AutoRecollectDTO(AutoRecollectId id, int duration, string titleUnit)
    {
        public string titleLocId => "chest_helper_title";
        public string descLocId => "chest_helper_text";
    }

    public IReadOnlyList<AutoRecollectDTO> autoRecollects { get; } =
        [new(AutoRecollectId.AutoRecollect1H, 3600, "1 h"), new(AutoRecollectId.AutoRecollect24H, 86400, "24 h"), new(AutoRecollectId.AutoRecollect72H, 259200, "72 h")];

    /// <summary>How long the hours last that were bought, and when they began; -1 for never.</summary>
    int time_autoc = 3600, last_autoc = -1;

    /// <summary>Bought, and not all of it paid out yet.</summary>
    bool status_autoc;

    internal int AutoCollectEnd => last_autoc + time_autoc;

    /// <summary>Null for what is not on sale.</summary>
    public AutoRecollectDTO? GetAutoRecollect(AutoRecollectId id) => autoRecollects.FirstOrDefault(hours => hours.id == id);

    /// <summary>Begins now, in place of what was left of earlier hours.</summary>
    public void ApplyAutoRecollect(AutoRecollectId id)
    {
        if (GetAutoRecollect(id) is not { } hours) return;
        (time_autoc, last_autoc) = (hours.duration, TimeUtils.GetTimerEpoch());
        SaveManager.instance.SetData(time_autoc_save_id, time_autoc);
        SaveManager.instance.SetData(last_autoc_save_id, last_autoc);
        SetStatus(true);
    }

    public int AutoCollectTimeLeft() => AutoCollectEnd - RealTimer.instance.CurrTime;

    public bool CanAutoCollect() => status_autoc && CanCollectAll();

    /// <summary>Empties the chests of all that they have earned meanwhile. Whoever calls pays it out.</summary>
    public CurrencySTO AutoCollect()
    {
        var total = Total(static chest => chest.AutoCollect());
        if (AutoCollectTimeLeft() < 1) SetStatus(false);
        return total;
    }

    void SetStatus(bool status) => SaveManager.instance.SetData(status_autoc_save_id, status_autoc = status);

    void RegisterAutoCollect()
    {
        SaveManager.instance.RegisterData(time_autoc_save_id, time_autoc);
        SaveManager.instance.RegisterData(last_autoc_save_id, last_autoc);
        SaveManager.instance.RegisterData(status_autoc_save_id, status_autoc);
    }

    void LoadAutoCollect()
    {
        (time_autoc, last_autoc) = (SaveManager.instance.GetDataInt(time_autoc_save_id), SaveManager.instance.GetDataInt(last_autoc_save_id));
        status_autoc = SaveManager.instance.GetDataBool(status_autoc_save_id);
    }
}
