namespace Kettlorum.Game.GridSearch;

/// <summary>What a search notes of each cell.</summary>
public abstract partial class GridAStar<TPathNode, TUserContext>
{
    protected sealed class PathNode(int x, int y, TPathNode cell) : IPathNode, IIndexedObject
    {
        public TPathNode UserContext => cell;
        public int X => x;
        public int Y => y;

        /// <summary>What the way from the start costs.</summary>
        public double G { get; set; }

        /// <summary>The least that the way to the end will cost.</summary>
        public double H { get; set; }

        public double F => G + H;

        public int Index { get; set; }

        public bool IsWalkable() => cell.IsWalkable();
    }

    /// <summary>Some of the cells.</summary>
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
