namespace Kettlorum.Game.World;

public partial class ObjectPoke
{
    /// <summary>A cell from which a cook or guest can use the object.</summary>
    /// <param name="dock_ini_x">The column of the cell, relative to the object's first cell.</param>
    /// <param name="dock_ini_y">The row of the cell, relative to the object's first cell.</param>
    /// <param name="direction">The direction in which the cook or guest looks while using the object.</param>
    public sealed class ObjectDock(int dock_ini_x, int dock_ini_y, Vector2 direction)
    {
        public int dock_ini_x = dock_ini_x;
        public int dock_ini_y = dock_ini_y;
        public Vector2 direction = direction;

        /// <summary>The cell's column and row on the floor. They're computed when the object starts.</summary>
        public Vector2 dock;
    }
}
