using Kettlorum.Game.GridSearch;

namespace Kettlorum.Game.World;

/// <summary>This part defines the data of an errand.</summary>
public partial class ObjectMove
{
    /// <summary>An errand: a path from one cell to another, and the object to use at its end, if any.</summary>
    public sealed record MoveDTO(Vector2 cell0, Vector2 cell1, LinkedList<MyPathNode> path)
    {
        public Queue<ActionDTO> queueAction { get; init; } = new();
    }

    /// <summary>The use of an object, and the direction in which the cook or guest looks while using it.</summary>
    public sealed record ActionDTO(ObjectPoke obj, Vector2 direction);

    /// <summary>Finds the shortest paths for cooks and guests.</summary>
    public sealed class MySolver(MyPathNode[,] inGrid) : GridAStar<MyPathNode, object>(inGrid)
    {
        protected override double Heuristic(PathNode inStart, PathNode inEnd) =>
            Math.Abs(inStart.X - inEnd.X) + Math.Abs(inStart.Y - inEnd.Y);
    }
}
