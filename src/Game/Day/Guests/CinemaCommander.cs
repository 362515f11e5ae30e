namespace Kettlorum.Game.Day;

/// <summary>Lets in those who sit down by themselves.</summary>
public sealed class CinemaCommander : CustomerCommander
{
    /// <summary>Null where no loaded scene has one.</summary>
    public static CinemaCommander? instance => Scenes.Find<CinemaCommander>();

    protected override void Created() => GenericLogic.onGameRun += OpenTheGates;

    protected override void Destroyed() => GenericLogic.onGameRun -= OpenTheGates;

    public void OpenTheGates()
    {
        if (!ManualSpawn)
            ObjectSpawner.instance.SetActive(ObjectSpawnerId.Cinephile, true);
    }

    /// <summary>The day goes on after its end.</summary>
    public void ReOpenTheGates()
    {
        if (!ManualSpawn)
            ObjectSpawner.instance.Resume(ObjectSpawnerId.Cinephile);
    }
}
