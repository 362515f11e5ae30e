namespace Kettlorum.Game.Interface;

/// <summary>A picture behind everything else, enlarged if necessary to fill a window of any shape.</summary>
public sealed class Backdrop(string art) : Component
{
    Sprite picture = null!;

    protected override void Created() => picture = Object.Add(new Sprite(art));

    protected override void LateStep()
    {
        var scale = View.Size / picture.Picture.Size;
        Object.Scale = new(Math.Max(1, Math.Max(scale.X, scale.Y)));
    }
}
