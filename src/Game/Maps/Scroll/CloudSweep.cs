namespace Kettlorum.Game.Maps;

/// <summary>Clouds that close over the map from both sides and open again. Meanwhile, input is blocked.</summary>
public sealed class CloudSweep : Component
{
    /// <summary>The distance of a bank of clouds from the middle of the screen while it covers its half.</summary>
    const float Closed = 300;

    /// <summary>The distance at which a bank of clouds is out of sight.</summary>
    const float Open = 1060;

    readonly SceneObject[] banks = new SceneObject[2];

    protected override void Created()
    {
        Object.Add(new SortGroup { SortOrder = InterfaceOrder.Flying });
        var blocker = Object.AddChild("shield");
        blocker.Add(Anchored.ToAllEdges());
        blocker.Add<Touchable>();
        for (var side = 0; side < 2; side++)
        {
            banks[side] = Object.Picture("interface/map/page-clouds", 800);
            banks[side].GetRequired<Sprite>().Flip = side == 1;
        }
        Object.Active = false;
    }

    /// <param name="seconds">
    /// The length of the whole animation, from the start of closing to the end of opening.
    /// </param>
    public void Sweep(float seconds)
    {
        Object.Active = true;
        for (var side = 0; side < 2; side++)
        {
            var direction = side == 0 ? -1 : 1;
            banks[side].Scale = new(Math.Max(1, View.Size.Y / View.Height));
            banks[side].X = direction * Open;
            Tweens
                .Sequence(banks[side])
                .Append(banks[side].MoveXTo(direction * Closed, seconds * .4f).WithEase(Ease.OutCubic))
                .AppendPause(seconds * .2f)
                .Append(banks[side].MoveXTo(direction * Open, seconds * .4f).WithEase(Ease.InCubic))
                .Then(() => Object.Active = false);
        }
    }
}
