using Kettlorum.Game.GridSearch;

namespace Kettlorum.Game.World;

/// <summary>What a walker keeps in mind.</summary>
public partial class ObjectMove
{
    /// <summary>A way from one cell to another, and what is to be done there.</summary>
    public sealed record MoveDTO(Vector2 cell0, Vector2 cell1, LinkedList<MyPathNode> path)
    {
        public Queue<ActionDTO> queueAction { get; init; } = new();
    }

    /// <summary>An object to use, and where to look meanwhile.</summary>
    public sealed record ActionDTO(ObjectPoke obj, Vector2 direction);

    /// <summary>Finds the ways that walkers take.</summary>
    public sealed class MySolver(MyPathNode[,] inGrid) : GridAStar<MyPathNode, object>(inGrid)
    {
        protected override double Heuristic(PathNode inStart, PathNode inEnd) =>
            Math.Abs(inStart.X - inEnd.X) + Math.Abs(inStart.Y - inEnd.Y);
    }
}
