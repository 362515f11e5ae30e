namespace Kettlorum.Game.Stages;

/// <remarks>What is bought or given so that nobody has to wait.</remarks>
public sealed partial class LevelManager
{
    /// <summary>Opens a cafe that is not built yet.</summary>
    public void WarpAcquire(StageId stageId)
    {
        if (GetStage(stageId) is not { GetStatus: StageDTO.StageStatus.Closed or StageDTO.StageStatus.Building } cafe)
            return;
        cafe.WarpAcquire();
        onTick.TellEach();
    }

    /// <summary>Decorates a cafe to the last, and opens it.</summary>
    public void WarpRefurbish(StageId stageId)
    {
        if (GetStage(stageId) is not { } cafe || IsDecorated(cafe))
            return;
        Decorate(cafe);
        onTick.TellEach();
    }

    /// <summary>Decorates all cafes that the player has to the last, and opens them.</summary>
    public void WarpRefurbish()
    {
        foreach (var cafe in Undecorated)
            Decorate(cafe);
        onTick.TellEach();
    }

    /// <summary>How many that would be. One that only waits for its last opening does not count.</summary>
    public int CountWarpRefurbish() =>
        Undecorated.Count(static cafe =>
            cafe.GetStatus != StageDTO.StageStatus.Refurbished || BeautyOf(cafe)?.IsMaxedLess1(cafe.stage_id) != true
        );

    IEnumerable<StageDTO> Undecorated => stages.Where(static cafe => !cafe.IsClosed() && !IsDecorated(cafe));

    static SpotDTO? BeautyOf(StageDTO cafe) => SpotManager.instance.GetItem(cafe.beauty_id);

    /// <summary>A cafe without decoration has nothing left to decorate.</summary>
    static bool IsDecorated(StageDTO cafe) => BeautyOf(cafe)?.IsMaxed(cafe.stage_id) != false;

    void Decorate(StageDTO cafe)
    {
        cafe.WarpRefurbish();
        onWarpRefurbish.TellEach(cafe.stage_id);
    }
}
