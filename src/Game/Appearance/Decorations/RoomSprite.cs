using System.Numerics;

namespace Kettlorum.Game.Appearance;

/// <summary>
/// A picture of the cafe's room, whose look depends on the decoration level. While the paint roller crosses the screen,
/// the new look is drawn on one side of it and the old look on the other.
/// </summary>
sealed class RoomSprite(string name, Look look) : Sprite(name, look)
{
    /// <summary>The width and height of the clipping area. It's larger than any screen.</summary>
    const float ClipSize = 4000;

    Picture? newPicture;
    PaintRoller? roller;

    internal void PrepareNewLook(PaintRoller roller, int level)
    {
        this.roller = roller;
        newPicture = Pictures.Get(Picture.Name, Look with { Level = level });
    }

    internal void ShowNewLook(int level)
    {
        roller = null;
        newPicture = null;
        Show(Picture.Name, Look with { Level = level });
    }

    protected override void Draw(Painter painter, float opacity)
    {
        if (roller is not { IsDestroyed: false } || newPicture is null)
        {
            base.Draw(painter, opacity);
            return;
        }
        var oldPicture = Picture;
        DrawHalf(oldPicture, roller.Seam);
        DrawHalf(newPicture, roller.Seam - ClipSize);
        Picture = oldPicture;

        void DrawHalf(Picture picture, float left)
        {
            Picture = picture;
            painter.BeginClip(Matrix3x2.Identity, new(left, -ClipSize / 2), new(ClipSize));
            base.Draw(painter, opacity);
            painter.EndClip();
        }
    }
}
