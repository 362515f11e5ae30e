using Kettlorum.Game.GridSearch;

namespace Kettlorum.Tests.World;

public class PathTests
{
    /// <summary>
    /// Finds the path from S to E. The last row is Y = 0. A small s or e is a start or an end that is also a wall.
    /// </summary>
    static string Walk(params string[] rows)
    {
        var grid = new MyPathNode[rows[0].Length, rows.Length];
        Vector2 start = default,
            end = default;
        for (var x = 0; x < rows[0].Length; x++)
        for (var y = 0; y < rows.Length; y++)
        {
            var symbol = rows[rows.Length - 1 - y][x];
            grid[x, y] = new(x, y, default) { IsWall = symbol is '#' or 's' or 'e' };
            if (symbol is 'S' or 's')
                start = new(x, y);
            if (symbol is 'E' or 'e')
                end = new(x, y);
        }
        var path = new ObjectMove.MySolver(grid).Search(start, end);
        return path is null ? "no way" : string.Join(' ', path.Select(cell => $"{cell.X}{cell.Y}"));
    }

    [Fact]
    public void Path_over_an_open_floor_is_always_the_same() =>
        Assert.Equal("00 01 02 12 22", Walk("..E", "...", "S.."));

    [Fact]
    public void Path_can_leave_a_blocked_cell_but_never_enter_one()
    {
        Assert.Equal("00 10 20", Walk("s.E"));
        Assert.Equal("no way", Walk("S.e"));
        Assert.Equal("no way", Walk("S#.", ".#.", ".#E"));
    }

    [Fact]
    public void Path_leads_around_walls() =>
        Assert.Equal("00 01 02 03 13 23 33 43 42 41 40", Walk(".....", ".###.", ".###.", "S###E"));

    /// <summary>
    /// On random floors, a path must be found exactly when there is one. Without walls it must also be the shortest.
    /// </summary>
    [Fact]
    public void Path_is_found_exactly_when_there_is_one_and_never_enters_a_wall()
    {
        var random = new Random(5);
        for (var round = 0; round < 400; round++)
        {
            var grid = new MyPathNode[9, 7];
            for (var x = 0; x < 9; x++)
            for (var y = 0; y < 7; y++)
                grid[x, y] = new(x, y, default) { IsWall = random.Next(100) < round % 5 * 10 };
            var start = grid[random.Next(9), random.Next(7)];
            var end = grid[random.Next(9), random.Next(7)];
            var solver = new ObjectMove.MySolver(grid);
            solver.Search(new(4, 3), new(0, 0)); // An earlier search must not matter.
            var path = solver.Search(new(start.X, start.Y), new(end.X, end.Y))?.ToList();

            Assert.Equal(start == end || IsWithinReach(grid, start, end), path is not null);
            if (path is null)
                continue;
            Assert.Equal((start, end), (path[0], path[^1]));
            foreach (var (from, to) in path.Zip(path.Skip(1)))
                Assert.True(Distance(from, to) == 1 && to.IsWalkable());
            if (round % 5 == 0)
                Assert.Equal(Distance(start, end) + 1, path.Count);
        }
    }

    static int Distance(MyPathNode a, MyPathNode b) => Math.Abs(a.X - b.X) + Math.Abs(a.Y - b.Y);

    static bool IsWithinReach(MyPathNode[,] grid, MyPathNode start, MyPathNode end)
    {
        HashSet<MyPathNode> seen = [start];
        Queue<MyPathNode> open = new(seen);
        while (open.TryDequeue(out var node))
            foreach (var next in grid.Cast<MyPathNode>().Where(cell => Distance(cell, node) == 1 && cell.IsWalkable()))
                if (seen.Add(next))
                    open.Enqueue(next);
        return seen.Contains(end);
    }

    sealed class Item(int value) : IIndexedObject, IComparable<Item>
    {
        public int value = value;
        public int Index { get; set; }

        public int CompareTo(Item? other) => value.CompareTo(other!.value);
    }

    [Fact]
    public void Priority_queue_keeps_the_order_on_which_recorded_duels_depend()
    {
        var queue = new PriorityQueue<Item>();
        Item[] items = [.. new[] { 1, 9, 2, 10, 11, 30, 31 }.Select(value => new Item(value))];
        foreach (var item in items)
            queue.Push(item);
        items[3].value = 5;
        queue.Update(items[3]);
        items[5].value = 3;
        queue.Update(items[5]);
        // A correct heap would give the 3 and the 5 before the 9, but recorded duels depend on this order.
        Assert.Equal([1, 2, 9, 3, 5, 11, 31], items.Select(_ => queue.Pop().value));
    }
}
