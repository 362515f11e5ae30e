namespace Kettlorum.Game.Maps;

/// <summary>
/// An animated hammer, pickaxe and saw on a construction site. Their noise plays while they're visible.
/// </summary>
public class StageBuildingZone : Component
{
    /// <summary>The angle of the raised hammer, in degrees.</summary>
    const float Raised = -66;

    /// <summary>The angle of the hammer when it strikes.</summary>
    const float Down = -30;

    public required SceneObject hammer;
    public required SceneObject pickaxe;
    public required SceneObject saw;

    /// <summary>The id of this site in <see cref="BuildingZoneAudioControl"/>, or -1 before it has one.</summary>
    int id = -1;

    protected override void Started()
    {
        Hammer();
        Dig();
        Saw();
    }

    protected override void Enabled() => id = BuildingZoneAudioControl.instance.CheckOn(id);

    protected override void Disabled() => BuildingZoneAudioControl.Current?.CheckOff(id);

    /// <summary>Animates the hammer in a loop: three blows, then a pause.</summary>
    void Hammer()
    {
        hammer.Rotation = Raised;
        var work = Tweens.Sequence(hammer);
        foreach (var (seconds, pause) in new[] { (.16f, 0f), (.2f, .03f), (.2f, .03f) })
            work.Append(hammer.RotateTo(Down, seconds).WithEase(Ease.OutQuint))
                .Append(hammer.RotateTo(Raised, .16f).WithEase(Ease.OutCubic))
                .AppendPause(pause);
        work.AppendPause(.33f).Loop();
    }

    void Dig() =>
        Tweens
            .Sequence(pickaxe)
            .Append(pickaxe.RotateTo(-60, .4f).WithEase(Ease.OutCubic))
            .AppendPause(.16f)
            .Append(pickaxe.RotateTo(0, .26f).WithEase(Ease.OutBounce))
            .AppendPause(.4f)
            .Loop();

    void Saw() => saw.MoveTo(saw.Position + new Vector2(-21, -16.5f), .5f).WithEase(Ease.InCubic).Loop(yoyo: true);
}

/// <summary>
/// Tools that work on an open cafe while it's being refurbished. The hammer is mirrored, so it swings from the other
/// side than on a new building.
/// </summary>
public sealed class StageRefurbishingZone : StageBuildingZone
{
    protected override void Started()
    {
        base.Started();
        hammer.Scale = new(-1, 1);
    }
}
