namespace Kettlorum.Game.GridSearch;

/// <summary>This part stores what the search has found out about each cell.</summary>
public abstract partial class GridAStar<TPathNode, TUserContext>
{
    protected sealed class PathNode(int x, int y, TPathNode cell) : IPathNode, IIndexedObject
    {
        public TPathNode UserContext => cell;
        public int X => x;
        public int Y => y;

        /// <summary>The cost of the path from the start to this cell.</summary>
        public double G { get; set; }

        /// <summary>An estimate of the cost of the path from this cell to the end, which is never too high.</summary>
        public double H { get; set; }

        public double F => G + H;

        public int Index { get; set; }

        public bool IsWalkable() => cell.IsWalkable();
    }

    /// <summary>A set of cells, such as those that the search has already finished.</summary>
    sealed class OpenCloseMap(int width, int height)
    {
        readonly PathNode?[,] m_Map = new PathNode?[width, height];

        int count;

        public bool IsEmpty => count == 0;

        public bool Contains(PathNode node) => m_Map[node.X, node.Y] is not null;

        public void Add(PathNode node)
        {
            m_Map[node.X, node.Y] = node;
            count++;
        }

        public void Remove(PathNode node)
        {
            m_Map[node.X, node.Y] = null;
            count--;
        }

        public void Clear()
        {
            Array.Clear(m_Map);
            count = 0;
        }
    }
}
