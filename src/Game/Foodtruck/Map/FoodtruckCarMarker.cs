namespace Kettlorum.Game.Foodtruck;

/// <summary>The player's truck on the road. It stands at the last stop that the player has won.</summary>
public sealed class FoodtruckCarMarker : Component
{
    internal const float DriveSeconds = 2;
    const float Scale = .7093f;
    const float OffsetY = 45;

    /// <summary>The truck itself. Null if the tour provides none, in which case the road still works.</summary>
    public SceneObject? truck;

    TruckPicture? Wheels => truck?.Get<TruckPicture>();

    /// <param name="x">Position of the stop on the road.</param>
    public void AttachTo(float x)
    {
        if (truck is null)
            return;
        truck.Position = new(x, OffsetY);
        truck.Scale = new(Scale);
    }

    /// <summary>Drives to the next stop.</summary>
    public IEnumerator<object?> BeginAdvance()
    {
        if (truck is null)
            yield break;
        SoundManager.instance.PlayFx("foodtruck-start-car");
        Wheels?.Drive();
        yield return Wait.Seconds(.4f);
        truck.MoveXTo(truck.X + LevelMapContentFoodtruck.StopStep, DriveSeconds).WithEase(Ease.InOutSine);
        yield return Wait.Seconds(1.4f);
        SoundManager.instance.PlayFx("foodtruck-stop-car");
        yield return Wait.Seconds(DriveSeconds - 1.4f);
        Wheels?.Stop();
    }

    /// <summary>Drives off the end of the road.</summary>
    public IEnumerator<object?> FinishAdvanceToNextScene()
    {
        if (truck is null)
            yield break;
        SoundManager.instance.PlayFx("foodtruck-start-car");
        Wheels?.Drive();
        yield return Wait.Seconds(.1f);
        truck.MoveXTo(truck.X + 700, DriveSeconds).WithEase(Ease.InOutSine);
        yield return Wait.Seconds(1.5f);
    }
}
