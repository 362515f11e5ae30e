using Kettlorum.Game.GridSearch;

namespace Kettlorum.Game.World;

/// <summary>This part defines the records of a walker's errands.</summary>
public partial class ObjectMove
{
    /// <summary>A path from one cell to another, and what to do at its end.</summary>
    public sealed record MoveDTO(Vector2 cell0, Vector2 cell1, LinkedList<MyPathNode> path)
    {
        public Queue<ActionDTO> queueAction { get; init; } = new();
    }

    /// <summary>An object to use, and the direction in which the walker looks while using it.</summary>
    public sealed record ActionDTO(ObjectPoke obj, Vector2 direction);

    /// <summary>Finds the paths of walkers.</summary>
    public sealed class MySolver(MyPathNode[,] inGrid) : GridAStar<MyPathNode, object>(inGrid)
    {
        protected override double Heuristic(PathNode inStart, PathNode inEnd) =>
            Math.Abs(inStart.X - inEnd.X) + Math.Abs(inStart.Y - inEnd.Y);
    }
}
