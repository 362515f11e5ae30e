namespace Kettlorum.Game.Day;

/// <summary>
/// Decides when guests may come for the wifi. It doesn't direct them, because they appear on their couches.
/// </summary>
public sealed class CinemaCommander : CustomerCommander
{
    /// <summary>The commander in the loaded scenes, or null if there is none.</summary>
    public static CinemaCommander? instance => Scenes.Find<CinemaCommander>();

    protected override void Created() => GenericLogic.onGameRun += OpenTheGates;

    protected override void Destroyed() => GenericLogic.onGameRun -= OpenTheGates;

    public void OpenTheGates()
    {
        if (!ManualSpawn)
            ObjectSpawner.instance.SetActive(ObjectSpawnerId.Cinephile, true);
    }

    /// <summary>Starts to spawn guests again after the player has bought more time.</summary>
    public void ReOpenTheGates()
    {
        if (!ManualSpawn)
            ObjectSpawner.instance.Resume(ObjectSpawnerId.Cinephile);
    }
}
