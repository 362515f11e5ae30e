namespace Kettlorum.Game;

/// <summary>
/// Who is there from the first scene to the last. Each stands on an object of its own, because a later copy takes its object with it.
/// All of them must have had a frame before the saves are loaded: that is when they ask to be told.
/// </summary>
public static class Managers
{
    public static void Build()
    {
        Hire(new CloudServicesResolver());
        Hire(new Tracking());
        Hire(new FPSsmartLimit { ScenesEvaluate = ["Game", "GameAI", "GameVS", "GameRTF", "GameFoodtruck", "StageMap"] });
        Hire(new SoundManager());
        Hire(new TimeManager());
        Hire(new RealTimer());
        Hire(new TrackerEventManager());
    }

    static void Hire(Component manager) => SceneObject.Build(manager.GetType().Name, root => root.Add(manager));
}
