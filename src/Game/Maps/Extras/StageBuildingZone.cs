namespace Kettlorum.Game.Maps;

/// <summary>Hammer, pickaxe and saw over a place where something is built. As long as it is seen, it is heard.</summary>
public class StageBuildingZone : Component
{
    /// <summary>Degrees of the hammer: raised, and down.</summary>
    const float Raised = -66;
    const float Down = -30;

    public required SceneObject hammer;
    public required SceneObject pickaxe;
    public required SceneObject saw;

    /// <summary>The number by which the sound knows it; -1 until it has heard of it.</summary>
    int id = -1;

    protected override void Started()
    {
        Hammer();
        Dig();
        Saw();
    }

    protected override void Enabled() => id = BuildingZoneAudioControl.instance.CheckOn(id);

    protected override void Disabled() => BuildingZoneAudioControl.Current?.CheckOff(id);

    /// <summary>Three blows, and a breath.</summary>
    void Hammer()
    {
        hammer.Turn = Raised;
        var work = Tweens.Sequence(hammer);
        foreach (var (blow, pause) in new[] { (.16f, 0f), (.2f, .03f), (.2f, .03f) })
            work.Append(hammer.TurnTo(Down, blow).By(Ease.OutQuint))
                .Append(hammer.TurnTo(Raised, .16f).By(Ease.OutCubic))
                .Wait(pause);
        work.Wait(.33f).Loop();
    }

    void Dig() =>
        Tweens
            .Sequence(pickaxe)
            .Append(pickaxe.TurnTo(-60, .4f).By(Ease.OutCubic))
            .Wait(.16f)
            .Append(pickaxe.TurnTo(0, .26f).By(Ease.OutBounce))
            .Wait(.4f)
            .Loop();

    void Saw() => saw.MoveTo(saw.Position + new Vector2(-21, -16.5f), .5f).By(Ease.InCubic).Loop(yoyo: true);
}

/// <summary>Tools at work where an open cafe is decorated: the hammer strikes from the other side than where one is built.</summary>
public sealed class StageRefurbishingZone : StageBuildingZone
{
    protected override void Started()
    {
        base.Started();
        hammer.Scale = new(-1, 1);
    }
}
