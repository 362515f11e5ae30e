namespace Kettlorum.Game.Stages;

/// <remarks>
/// This file loads the state of all cafes. This takes two steps, because decoration levels are loaded with the
/// machines. After that, every cafe is updated once a second.
/// </remarks>
public sealed partial class LevelManager
{
    protected override void Started()
    {
        SaveManager.instance.RegisterOnLoadData(OnLoadData, priority: 1);
        SaveManager.instance.RegisterOnLoadData(OnLoadDataAfterSpots, priority: 3);
    }

    protected override void InstanceDestroyed()
    {
        if (RealTimer.Exists)
            RealTimer.instance.onTick -= OnRealTick;
        if (Tracking.Exists)
            Tracking.instance.onRemoteUpdate -= OnRemoteUpdate;
    }

    void OnLoadData()
    {
        foreach (var cafe in stages)
            cafe.OnLoadData();
        if (SaveManager.FIRST_LOAD)
            Tracking.instance.onRemoteUpdate += OnRemoteUpdate;
        OnRemoteUpdate();
    }

    void OnRemoteUpdate()
    {
        foreach (var cafe in stages)
            cafe.OnRemoteUpdate();
        stage_level_remote_calibracion.OnRemoteUpdate();
    }

    void OnLoadDataAfterSpots()
    {
        foreach (var cafe in stages)
            cafe.LoadDataAfterSpots();
        CheckTransfers();
        if (SaveManager.FIRST_LOAD)
            RealTimer.instance.onTick += OnRealTick;
    }

    void OnRealTick()
    {
        foreach (var cafe in stages)
            cafe.UpdateStatus();
        onTick.Raise();
    }
}
