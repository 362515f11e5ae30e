namespace Kettlorum.Game.Stages;

/// <remarks>Adds methods that open or decorate cafes without any waiting time, for purchases and prizes.</remarks>
public sealed partial class LevelManager
{
    /// <summary>Opens a cafe that is closed or still being built.</summary>
    public void WarpAcquire(StageId stageId)
    {
        if (GetStage(stageId) is not { GetStatus: StageDTO.StageStatus.Closed or StageDTO.StageStatus.Building } cafe)
            return;
        cafe.WarpAcquire();
        onTick.Raise();
    }

    /// <summary>Gives a cafe its highest decoration level, and opens it.</summary>
    public void WarpRefurbish(StageId stageId)
    {
        if (GetStage(stageId) is not { } cafe || IsDecorated(cafe))
            return;
        Decorate(cafe);
        onTick.Raise();
    }

    /// <summary>Gives the highest decoration level to all cafes that the player owns, and opens them.</summary>
    public void WarpRefurbish()
    {
        foreach (var cafe in Undecorated)
            Decorate(cafe);
        onTick.Raise();
    }

    /// <summary>
    /// Returns how many cafes <see cref="WarpRefurbish()"/> would decorate. Cafes that reach their highest level
    /// anyway, as soon as the player reopens them, don't count.
    /// </summary>
    public int CountWarpRefurbish() =>
        Undecorated.Count(static cafe =>
            cafe.GetStatus != StageDTO.StageStatus.Refurbished || BeautyOf(cafe)?.IsMaxedLess1(cafe.stage_id) != true
        );

    IEnumerable<StageDTO> Undecorated => stages.Where(static cafe => !cafe.IsClosed() && !IsDecorated(cafe));

    static SpotDTO? BeautyOf(StageDTO cafe) => SpotManager.instance.GetItem(cafe.beauty_id);

    /// <summary>Returns true if the cafe has its highest decoration level, or can't be decorated.</summary>
    static bool IsDecorated(StageDTO cafe) => BeautyOf(cafe)?.IsMaxed(cafe.stage_id) != false;

    void Decorate(StageDTO cafe)
    {
        cafe.WarpRefurbish();
        onWarpRefurbish.Raise(cafe.stage_id);
    }
}
