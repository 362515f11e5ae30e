namespace Kettlorum.Game.Machines;

/// <summary>The floor of a cafe and everything on it, as designers describe it in content/cafes/*.json.</summary>
/// <param name="Theme">Folder of the cafe's own pictures, in content/art.</param>
/// <param name="Beauty">Id of the spot whose level is the cafe's decoration level.</param>
/// <param name="Ground">
/// Background colour. It's visible beyond the pictures if the window is unusually wide or narrow.
/// </param>
/// <param name="Walls">What hangs on the walls.</param>
/// <param name="Hedge">The hedge along the open right side, drawn in front of everything else.</param>
/// <param name="Furniture">Most of the furniture is only decoration.</param>
/// <param name="Desks">The first cell of each desk, in the order of the rows.</param>
/// <param name="Trash">The bin's cell.</param>
/// <param name="Models">What the spots look like.</param>
/// <param name="Places">Where the spots are.</param>
/// <param name="Extras">Additional attractions that come with higher levels of a spot, and share its guests.</param>
/// <param name="Look">
/// How elegant the room is, from 1 to 3, in a cafe that the player can't decorate. Otherwise 0.
/// </param>
/// <param name="Rules">The <see cref="DayRules"/> that apply here every day.</param>
/// <param name="Pardon">
/// Id of a dish. Each time it is sold, it makes up for one guest who left in a rage. Only needed in a cafe where every
/// such guest costs a star.
/// </param>
/// <param name="Hand">
/// Picture of what fills the cook's other hand, in a cafe where only one hand is free for dishes.
/// </param>
/// <param name="Road">
/// Colours of the road on the level map, for "bank", "lane" and "dash". If empty, it is a country lane.
/// </param>
sealed record CafeTable(
    StageId Stage,
    string Theme,
    string Beauty,
    string Ground,
    CafeTable.WallPiece[] Walls,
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
    /// <summary>Something that hangs on a wall.</summary>
    /// <param name="Picture">Name of a picture of the theme, or a path that starts with another folder.</param>
    /// <param name="X">Column of the cell at the foot of the wall, below the thing.</param>
    /// <param name="Y">Row of the cell at the foot of the wall, below the thing.</param>
    /// <param name="Up">Units above the floor.</param>
    /// <param name="Flip">If true, it hangs on the left wall.</param>
    internal sealed record WallPiece(string Picture, float X, float Y, float Up = 0, bool Flip = false);

    /// <summary>Several copies of a picture in a row.</summary>
    /// <param name="Y">The rows of the cells in which the copies stand, one for each copy.</param>
    internal sealed record Row(string Picture, float X, float[] Y, bool Flip = false);

    /// <summary>A piece of furniture.</summary>
    /// <param name="Beauty">The decoration level that adds it, or 0 if it is always there.</param>
    /// <param name="Slots">How many dishes the cook can put down on it, if it is a shelf.</param>
    /// <param name="Doors">
    /// "RefriPeru" or "RefriValentine" for the doors of a fridge. The fridge's machines stand behind them.
    /// </param>
    internal sealed record Piece(string Picture, int[] Cell, int Beauty = 0, int Slots = 0, string Doors = "");

    /// <summary>What stands at a spot: a machine, an attraction, or a seat of the wifi corner.</summary>
    /// <param name="High">Height of its top, where its dishes lie, in units.</param>
    /// <param name="Table">If true, it is a smaller machine that stands on a table.</param>
    /// <param name="Rack">
    /// If true, it is a tray that is full at the start of the day and shows how many portions are left.
    /// </param>
    /// <param name="Play">For an attraction: what it does while a guest plays. Otherwise null.</param>
    /// <param name="Seat">If true, it is a seat of the wifi corner.</param>
    /// <param name="Back">If true, the cook can also use it from behind.</param>
    /// <param name="Guest">
    /// For an attraction: the cell where the guest stands, relative to its own, and the direction in which they look.
    /// </param>
    /// <param name="Cells">For an attraction: its size, if it doesn't cover two by two cells.</param>
    /// <param name="Machine">What is unusual about the machine, or null for an ordinary one.</param>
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
        MachineTraits? Machine = null
    );

    /// <summary>What is unusual about a machine.</summary>
    /// <param name="Kind">Name of one of the <see cref="MachineKinds"/>. Empty for an ordinary machine.</param>
    /// <param name="From">
    /// The first level at which these differences apply. Below that level, the machine is an ordinary one.
    /// </param>
    /// <param name="Starts">If true, the machine starts by itself whenever it is free.</param>
    /// <param name="KeepsCook">If true, the cook stays until the run is over.</param>
    /// <param name="Breaks">
    /// How often the machine breaks compared with others: 2 means twice as often. With any value but 1, a rack is empty
    /// at the start of the day.
    /// </param>
    /// <param name="Slots">How many places it has on top for its dishes or their ingredients.</param>
    /// <param name="Twin">For one of two ovens that share a baker: the name of the other oven's place.</param>
    /// <param name="HasBaker">If true, the shared baker is at this oven when the day starts.</param>
    /// <param name="Dishes">
    /// For each dish, the name of an animation in <see cref="MachineMoves"/>, or of a picture if the
    /// whole machine looks different.
    /// </param>
    /// <param name="Steam">
    /// When the machine steams: "done", "working", or "stove", which means "working" except while it makes tea.
    /// </param>
    /// <param name="QuietBelow">If fewer portions than this are left, taking one makes no sound.</param>
    /// <param name="Helper">Animation of a helper who is busy at the machine all day, whatever it does.</param>
    internal sealed record MachineTraits(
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

    /// <summary>What an attraction does while a guest plays.</summary>
    /// <param name="As">
    /// The attraction's class, if it has one of its own. Null for the others, which only need a duration and a sound.
    /// </param>
    internal sealed record Play(float Seconds = 0, string Sound = "", string? As = null);

    /// <summary>A place on the floor where a spot's model can stand.</summary>
    /// <param name="Name">Must be unique within the level.</param>
    /// <param name="From">The first level of the spot at which this place is used, or 0 if it always is.</param>
    /// <param name="Router">If true, it is the place of the wifi corner's router, not of a seat.</param>
    /// <param name="Extra">Index of the spot's extra that stands there, or -1 for the spot itself.</param>
    /// <param name="Slot">
    /// For the food truck, whose machines change from road to road: the number by which this place's machine is looked
    /// up. -1 for a place whose spot never changes.
    /// </param>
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

    /// <summary>
    /// True in a cafe where everybody wears a mask. Only the ring around a guest's bubble shows their mood there.
    /// </summary>
    internal static bool IsMasked => IsCustom(DayRules.Masked);

    /// <summary>True in a cafe that has few guests, and where each guest who leaves in a rage costs a star.</summary>
    internal static bool IsStrict => IsCustom(DayRules.Strict);

    /// <summary>Id of the dish that makes up for guests who left in a rage, or null if none does.</summary>
    internal static string? PardonDish => Of(LevelManager.instance.Stage)?.Pardon;

    /// <summary>Returns true if the rule applies every day in the cafe that the player is in.</summary>
    static bool IsCustom(string rule) => Of(LevelManager.instance.Stage)?.Rules?.Contains(rule) == true;

    /// <summary>Returns the path of a picture. A name without a folder belongs to the cafe's own theme.</summary>
    internal string Art(string picture) => picture.Contains('/') ? picture : $"{Theme}/{picture}";
}
