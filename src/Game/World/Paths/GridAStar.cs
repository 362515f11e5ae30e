namespace Kettlorum.Game.GridSearch;

/// <summary>A cell in the grid of a <see cref="GridAStar{TPathNode, TUserContext}"/>.</summary>
public interface IPathNode
{
    bool IsWalkable();
}

/// <summary>
/// Finds the shortest path on a grid, in horizontal and vertical steps. It uses A* with jump point search: the search
/// moves in straight lines, and only evaluates cells where the path may have to turn. Afterwards, the cells in between
/// are added to the path. Walls can be added and removed between two searches.
/// </summary>
/// <typeparam name="TPathNode">The type of a cell in the caller's grid.</typeparam>
/// <typeparam name="TUserContext">The type of the last parameter of <see cref="Search"/>, which isn't used.</typeparam>
public abstract partial class GridAStar<TPathNode, TUserContext>
    where TPathNode : class, IPathNode
{
    readonly PathNode[,] m_SearchSpace;
    readonly OpenCloseMap m_OpenSet;
    readonly OpenCloseMap m_ClosedSet;
    readonly PriorityQueue<PathNode> m_OrderedOpenSet = new(
        Comparer<PathNode>.Create(static (a, b) => a.F.CompareTo(b.F))
    );
    readonly PathNode?[,] m_CameFrom;

    public GridAStar(TPathNode[,] inGrid)
    {
        SearchSpace = inGrid;
        Width = inGrid.GetLength(0);
        Height = inGrid.GetLength(1);
        m_SearchSpace = new PathNode[Width, Height];
        for (var x = 0; x < Width; x++)
        for (var y = 0; y < Height; y++)
            m_SearchSpace[x, y] = new(
                x,
                y,
                inGrid[x, y] ?? throw new ArgumentException($"The grid has no cell ({x}, {y}).", nameof(inGrid))
            );
        m_OpenSet = new(Width, Height);
        m_ClosedSet = new(Width, Height);
        m_CameFrom = new PathNode?[Width, Height];
    }

    public TPathNode[,] SearchSpace { get; }
    public int Width { get; }
    public int Height { get; }

    /// <summary>
    /// Estimates the cost of the path between two cells (the heuristic of A*). The estimate must never be higher than
    /// the real cost.
    /// </summary>
    protected abstract double Heuristic(PathNode inStart, PathNode inEnd);

    /// <summary>
    /// Returns all cells of the path, including the first and the last. Null if there's no path. The start and the end
    /// must be within the grid.
    /// </summary>
    public LinkedList<TPathNode>? Search(Vector2 inStartNode, Vector2 inEndNode, TUserContext? inUserContext = default)
    {
        var start = m_SearchSpace[(int)inStartNode.X, (int)inStartNode.Y];
        var end = m_SearchSpace[(int)inEndNode.X, (int)inEndNode.Y];
        if (start == end)
            return new([end.UserContext]);

        ClearSearch();
        Open(start, 0, end);
        while (!m_OpenSet.IsEmpty)
        {
            var node = m_OrderedOpenSet.Pop();
            if (node == end)
                return FillPath(JumpPointsTo(end));
            m_OpenSet.Remove(node);
            m_ClosedSet.Add(node);
            foreach (var next in GetSuccessor(node, end))
            {
                if (m_ClosedSet.Contains(next))
                    continue;
                var cost = node.G + Heuristic(node, next);
                if (m_OpenSet.Contains(next) && cost >= next.G)
                    continue;
                m_CameFrom[next.X, next.Y] = node;
                Open(next, cost, end);
            }
        }
        return null;
    }

    void ClearSearch()
    {
        m_OpenSet.Clear();
        m_ClosedSet.Clear();
        m_OrderedOpenSet.Clear();
        Array.Clear(m_CameFrom);
    }

    /// <summary>Adds a node to the open set. If the node is already there, updates its cost.</summary>
    void Open(PathNode node, double cost, PathNode end)
    {
        node.G = cost;
        node.H = Heuristic(node, end);
        if (m_OpenSet.Contains(node))
        {
            m_OrderedOpenSet.Update(node);
            return;
        }
        m_OpenSet.Add(node);
        m_OrderedOpenSet.Push(node);
    }

    List<PathNode> JumpPointsTo(PathNode end)
    {
        List<PathNode> points = [];
        for (var node = end; node is not null; node = m_CameFrom[node.X, node.Y])
            points.Add(node);
        points.Reverse();
        return points;
    }

    /// <summary>Adds the cells between the jump points, so that the path is complete.</summary>
    LinkedList<TPathNode> FillPath(List<PathNode> points)
    {
        LinkedList<TPathNode> path = new();
        for (var i = 1; i < points.Count; i++)
            OrtogonalPath(points[i - 1], points[i], path);
        path.AddLast(points[^1].UserContext);
        return path;
    }

    void OrtogonalPath(PathNode a, PathNode b, LinkedList<TPathNode> path)
    {
        var dx = Math.Sign(b.X - a.X);
        var dy = Math.Sign(b.Y - a.Y);
        for (var (x, y) = (a.X, a.Y); (x, y) != (b.X, b.Y); (x, y) = (x + dx, y + dy))
            path.AddLast(SearchSpace[x, y]);
    }
}
