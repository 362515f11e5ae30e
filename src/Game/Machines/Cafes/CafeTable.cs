namespace Kettlorum.Game.Machines;

/// <summary>What a designer writes about the floor of a cafe and what stands there: content/cafes/*.json.</summary>
/// <param name="Stage">Which cafe.</param>
/// <param name="Theme">The folder of its own pictures, below content/art.</param>
/// <param name="Beauty">The spot whose level says how finely it is decorated.</param>
/// <param name="Ground">The colour of all that lies beyond its pictures, in a window of an unusual shape.</param>
/// <param name="Walls">What hangs there.</param>
/// <param name="Hedge">Along the open side at the right, before everything.</param>
/// <param name="Furniture">Seen, and mostly not used.</param>
/// <param name="Desks">The first cell of each, in the order of their rows.</param>
/// <param name="Trash">The bin's cell.</param>
/// <param name="Models">What the spots look like.</param>
/// <param name="Places">Where they stand.</param>
/// <param name="Extras">What comes along with higher levels of a spot, and takes turns with it.</param>
/// <param name="Look">Of a place that the season decorates and not the player, from 1 on.</param>
/// <param name="Rules">What is a prank elsewhere is the custom of this house.</param>
/// <param name="Pardon">Where a guest who leaves in a rage costs a star, one who was sold this dish makes up for him.</param>
/// <param name="Hand">Who has only one hand for his dishes has this in the other.</param>
/// <param name="Road">What the road through its days is made of, as colours of "bank", "lane" and "dash". Else it is a country lane.</param>
sealed record CafeTable(
    StageId Stage,
    string Theme,
    string Beauty,
    string Ground,
    CafeTable.Hung[] Walls,
    CafeTable.Row Hedge,
    CafeTable.Piece[] Furniture,
    int[][] Desks,
    int[] Trash,
    CafeTable.Model[] Models,
    CafeTable.Place[] Places,
    int Look = 0,
    string[]? Rules = null,
    string? Pardon = null,
    string Hand = "interface/season/cast",
    string Road = "",
    CafeTable.Model[]? Extras = null
)
{
    /// <param name="Picture">Of the theme, or with its folder.</param>
    /// <param name="X">Where wall and floor meet, in cells.</param>
    /// <param name="Y">The cell in the other direction.</param>
    /// <param name="Up">Units above the floor.</param>
    /// <param name="Flip">On the left wall.</param>
    internal sealed record Hung(string Picture, float X, float Y, float Up = 0, bool Flip = false);

    /// <param name="Y">One for each piece.</param>
    internal sealed record Row(string Picture, float X, float[] Y, bool Flip = false);

    /// <param name="Beauty">From which level of decoration on it is there.</param>
    /// <param name="Slots">Of a shelf, on which the cook can put down so many dishes.</param>
    /// <param name="Doors">Of the doors of a cold cupboard whose machines stand behind them: "RefriPeru" or "RefriValentine".</param>
    internal sealed record Piece(string Picture, int[] Cell, int Beauty = 0, int Slots = 0, string Doors = "");

    /// <param name="High">How far up it is on top, where its dishes lie.</param>
    /// <param name="Table">It stands on one, and is smaller.</param>
    /// <param name="Rack">A tray that begins the day full and shows how much is left.</param>
    /// <param name="Play">Of an attraction.</param>
    /// <param name="Seat">Of the wifi corner.</param>
    /// <param name="Back">The cook can use it from behind, too.</param>
    /// <param name="Guest">Of an attraction: the cell from which it is played, seen from its own, and where its guest looks.</param>
    /// <param name="Cells">Of an attraction that does not stand on two by two.</param>
    /// <param name="Machine">Of a machine with ways of its own.</param>
    internal sealed record Model(
        string Spot,
        string Picture,
        float High,
        bool Table = false,
        bool Rack = false,
        Play? Play = null,
        bool Seat = false,
        bool Back = false,
        int[]? Guest = null,
        int[]? Cells = null,
        Ways? Machine = null
    );

    /// <param name="Kind">One of <see cref="MachineKinds"/>; empty for a machine like most.</param>
    /// <param name="From">The first level at which it has these ways. Before, it is like most.</param>
    /// <param name="Starts">It starts by itself whenever it is free.</param>
    /// <param name="KeepsCook">He stays until it is done.</param>
    /// <param name="Breaks">So many times as often as others. A rack begins the day empty then.</param>
    /// <param name="Slots">So many places on it on which its dishes lie, or what is made into them.</param>
    /// <param name="Twin">Of one of two ovens with one baker: the place where the other stands.</param>
    /// <param name="HasBaker">He begins the day at this one.</param>
    /// <param name="Dishes">How it moves for each dish, by the names in <see cref="MachineMoves"/>; or how it looks, where that is another picture.</param>
    /// <param name="Steam">When it steams: "done", "working", or "stove", which is working but not under tea.</param>
    /// <param name="QuietBelow">With fewer portions than this, they are taken in silence.</param>
    /// <param name="Helper">Somebody is busy there all day, whatever the machine does: how he moves.</param>
    internal sealed record Ways(
        string Kind = "",
        int From = 1,
        bool Starts = false,
        bool KeepsCook = false,
        float Breaks = 1,
        int Slots = 0,
        string Twin = "",
        bool HasBaker = false,
        Dictionary<string, string>? Dishes = null,
        string Steam = "",
        int QuietBelow = 0,
        DecorationTable.Move? Helper = null
    );

    /// <param name="As">The kind of attraction, for one that has its own ways. All others are told by their figures.</param>
    internal sealed record Play(float Seconds = 0, string Sound = "", string? As = null);

    /// <param name="Name">The only one in the level.</param>
    /// <param name="From">The first level of the spot at which something stands there; 0 for every level that is built.</param>
    /// <param name="Router">Not a seat of the wifi corner, but what serves them all.</param>
    /// <param name="Extra">Which of the spot's extras stands there; -1 for the spot itself.</param>
    /// <param name="Slot">On the truck, its number in the draw: which spot it is for is different on each road. -1 for a place that always has the same.</param>
    internal sealed record Place(
        string Name,
        string Spot,
        int[] Cell,
        int From = 0,
        bool Router = false,
        int Extra = -1,
        int Slot = -1
    );

    internal static IReadOnlyList<CafeTable> All => all.Value;

    static readonly PerGame<CafeTable[]> all = new(static () => [.. Content.ReadAll<CafeTable>("cafes")]);

    internal static CafeTable? Of(StageId stage) => All.FirstOrDefault(cafe => cafe.Stage == stage);

    /// <summary>Nobody shows his face: only the ring around a guest's bubble tells how he feels.</summary>
    internal static bool IsMasked => IsCustom(DayRules.Masked);

    /// <summary>Few guests come, and one who leaves in a rage costs a star.</summary>
    internal static bool IsStrict => IsCustom(DayRules.Strict);

    /// <summary>Null where nothing makes up for an angry guest.</summary>
    internal static string? TodaysPardon => Of(LevelManager.instance.Stage)?.Pardon;

    /// <summary>Whether a rule is the custom of the cafe that the player is in.</summary>
    static bool IsCustom(string rule) => Of(LevelManager.instance.Stage)?.Rules?.Contains(rule) == true;

    /// <summary>A plain name is a picture of the cafe's own theme.</summary>
    internal string Art(string picture) => picture.Contains('/') ? picture : $"{Theme}/{picture}";
}
