namespace Kettlorum.Game.Minigames;

/// <summary>The eyes of the pot. They follow the pointer, and are hidden while the pot shows another face.</summary>
sealed class PotEyes(Sprite pot) : Component
{
    /// <summary>How far the pupils can move from the middle.</summary>
    const float MaxPupilOffset = 6;

    /// <summary>If the pointer is nearer than this, the pupils move less.</summary>
    const float NearDistance = 60;

    const string Eager = "eager";

    SceneObject eyes = null!;
    SceneObject pupils = null!;

    protected override void Created()
    {
        eyes = Object.Picture("merge/pot-eyes");
        pupils = eyes.Picture("merge/pot-pupils");
        eyes.Size = pupils.Size = default;
    }

    protected override void LateStep()
    {
        eyes.Active = pot.State is null or Eager;
        var offset = Pointer.Position - eyes.WorldPosition;
        var pupilOffset =
            offset == default
                ? default
                : Vector2.Normalize(offset) * MaxPupilOffset * Math.Min(1, offset.Length() / NearDistance);
        pupils.Position = Vector2.Lerp(pupils.Position, pupilOffset, Math.Min(1, Time.RealDelta * 12));
    }
}
