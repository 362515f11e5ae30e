namespace Kettlorum.Game.World;

public partial class ObjectPoke
{
    /// <summary>A cell from which the object can be used.</summary>
    /// <param name="dock_ini_x">Seen from the object's own cell.</param>
    /// <param name="dock_ini_y">The cell in the other direction.</param>
    /// <param name="direction">Where one looks meanwhile.</param>
    public sealed class ObjectDock(int dock_ini_x, int dock_ini_y, Vector2 direction)
    {
        public int dock_ini_x = dock_ini_x;
        public int dock_ini_y = dock_ini_y;
        public Vector2 direction = direction;

        /// <summary>The cell itself, known from the object's start on.</summary>
        public Vector2 dock;
    }
}
