namespace Kettlorum.Game.Day;

/// <summary>
/// Decides when guests may come for the wifi. It doesn't direct them, because they appear on their couches.
/// </summary>
public sealed class CinemaCommander : CustomerCommander
{
    /// <summary>Null if no loaded scene has one.</summary>
    public static CinemaCommander? instance => Scenes.Find<CinemaCommander>();

    protected override void Created() => GenericLogic.onGameRun += OpenTheGates;

    protected override void Destroyed() => GenericLogic.onGameRun -= OpenTheGates;

    public void OpenTheGates()
    {
        if (!ManualSpawn)
            ObjectSpawner.instance.SetActive(ObjectSpawnerId.Cinephile, true);
    }

    /// <summary>Lets guests in again after the player has bought more time.</summary>
    public void ReOpenTheGates()
    {
        if (!ManualSpawn)
            ObjectSpawner.instance.Resume(ObjectSpawnerId.Cinephile);
    }
}
