/*
 * Hangs a pulsing picture on machines and a stream of particles on the cook while the power-up
 * runs. These objects are children of the machines and the cook, not of the effect's own object,
 * so OnActivated and Hurry collect them in a list, from which OnDeactivated removes them.
 */
namespace Kettlorum.Game.PowerUps;

/// <summary>Shows a racing clock on every machine, and wind behind the cook.</summary>
public sealed class FastForwardFX : PowerUpFX
{
    const float BeatSeconds = .4f;
    const float ComeSeconds = .2f;

    readonly List<SceneObject> marks = [];

    public override PowerUpFX Instantiate(PowerUpLogic logic) =>
        SceneObject.Build<FastForwardFX>("hurry", static root => root.Add(new FastForwardFX()), logic.Object);

    public void OnActivated(IEnumerable<IMachine> machines, SceneObject cook)
    {
        // Clears what an earlier activation left, so that activating twice doesn't stack two marks
        // on one machine.
        OnDeactivated();
        foreach (var machine in machines)
            if (!machine.RestockOnStart)
                Hurry(machine.GetTransform());
        var wind = cook.AddChild("wind");
        wind.Position = new(0, 44);
        wind.Add(
            new Particles
            {
                Faces = [Pictures.Get("mark/speed-2")],
                Rate = 7,
                Life = new(.25f, .4f),
                Size = new(40, 70),
                Area = new(20, 50),
                Colours = [Color.White, Color.White.Fade(0)],
                SortOrder = -2,
            }
        );
        marks.Add(wind);
    }

    void Hurry(SceneObject machine)
    {
        var mark = machine.AddChild("hurry");
        mark.Position = FloorShapes.Point(1, 0) + new Vector2(0, 26);
        // One half of a duel's floor is mirrored. The picture must be flipped there, because it would mean
        // "backwards" otherwise.
        mark.Add(new Sprite("mark/hurry") { SortOrder = 40, Flip = machine.WorldTransform.M11 < 0 });
        // The mark grows from nothing to .78, and only then swings between .78 and .858, so the
        // two tweens don't compete for the scale.
        mark.Scale = default;
        mark.ScaleTo(.78f, ComeSeconds)
            .WithEase(Ease.OutBack)
            .Then(() => mark.ScaleTo(.78f * 1.1f, BeatSeconds).WithEase(Ease.InOutSine).Loop(yoyo: true));
        marks.Add(mark);
    }

    public void OnDeactivated()
    {
        // A mark may have been destroyed elsewhere in the meantime, so each is checked first.
        foreach (var mark in marks)
            if (!mark.IsDestroyed)
                mark.Destroy();
        marks.Clear();
    }
}
