namespace Kettlorum.Game.Machines;

/// <summary>
/// The floor of a cafe and everything on it, as designers describe it in content/cafes. A spot is something that the
/// player can buy and upgrade, such as a machine.
/// </summary>
/// <param name="Theme">The folder in content/art with the cafe's own pictures.</param>
/// <param name="Beauty">The ID of the spot whose level is the decoration level of the cafe.</param>
/// <param name="Ground">
/// The background colour. It's only visible beyond the edges of the pictures, in a window that is unusually wide or
/// narrow.
/// </param>
/// <param name="Walls">The things that hang on the walls.</param>
/// <param name="Hedge">The hedge along the open right side of the room. It's drawn in front of everything else.</param>
/// <param name="Furniture">
/// The furniture. Most of it is only decoration, but some has a function, such as a shelf.
/// </param>
/// <param name="Desks">The first cell of each desk. The index of a desk in this list is the number of its row.</param>
/// <param name="Trash">The cell of the bin.</param>
/// <param name="Models">The models of the spots, such as machines.</param>
/// <param name="Places">The places on the floor where the models stand.</param>
/// <param name="Extras">
/// Additional attractions, which appear at higher levels of a spot. They share the guests of the spot's own attraction.
/// </param>
/// <param name="Look">
/// The look of the room, from 1 (plain) to 3 (elegant), in a cafe that the player can't decorate. Otherwise 0.
/// </param>
/// <param name="Rules">The rules that apply in this cafe every day, by their names in <see cref="ModifierIds"/>.</param>
/// <param name="Pardon">
/// The ID of a dish, or null. Each time that this dish is sold, the player is forgiven for one guest who left in a
/// rage. Only needed in a cafe where each such guest costs a star.
/// </param>
/// <param name="Hand">
/// The picture of what the cook holds in the other hand, in a cafe where only one hand is free for dishes.
/// </param>
/// <param name="Road">
/// The colours of the road on the map of days, for its parts "bank", "lane" and "dash". If empty, it's a country lane.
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
    /// <param name="Picture">
    /// The name of a picture in the cafe's own folder, or a path that starts with another folder.
    /// </param>
    /// <param name="X">The column of the cell below the thing, at the foot of the wall.</param>
    /// <param name="Y">The row of the cell below the thing, at the foot of the wall.</param>
    /// <param name="Up">The height above the floor, in units.</param>
    /// <param name="Flip">If true, the thing hangs on the left wall, otherwise on the right.</param>
    internal sealed record WallPiece(string Picture, float X, float Y, float Up = 0, bool Flip = false);

    /// <summary>A row of copies of the same picture.</summary>
    /// <param name="Y">The rows of the cells in which the copies stand. There's one copy for each number.</param>
    internal sealed record Row(string Picture, float X, float[] Y, bool Flip = false);

    /// <summary>A piece of furniture.</summary>
    /// <param name="Beauty">The decoration level at which the piece appears, or 0 if it's always there.</param>
    /// <param name="Slots">For a shelf: how many dishes the cook can put down on it. Otherwise 0.</param>
    /// <param name="Doors">
    /// For the doors of a fridge: their class, which is "RefriPeru" or "RefriValentine". The machines in the fridge
    /// stand behind them. Empty for any other piece.
    /// </param>
    internal sealed record Piece(string Picture, int[] Cell, int Beauty = 0, int Slots = 0, string Doors = "");

    /// <summary>The model of a spot, which is a machine, an attraction, or a seat of the wifi corner.</summary>
    /// <param name="High">The height of the model, in units. Its dishes lie on top.</param>
    /// <param name="Table">If true, it's a smaller machine, which stands on a table.</param>
    /// <param name="Rack">
    /// If true, it's a tray, which is full at the start of the day, and whose picture shows how many portions are left.
    /// </param>
    /// <param name="Play">For an attraction: what it does while a guest plays. Otherwise null.</param>
    /// <param name="Seat">If true, it's a seat of the wifi corner, where guests sit and surf.</param>
    /// <param name="Back">If true, the cook can also use it from the far side.</param>
    /// <param name="Guest">
    /// For an attraction: four numbers. The first two are the cell where the guest stands, relative to the attraction's
    /// first cell. The others are the direction in which the guest looks.
    /// </param>
    /// <param name="Cells">
    /// For an attraction: its width and depth in cells. If null, it covers two by two cells.
    /// </param>
    /// <param name="Machine">The differences from an ordinary machine, or null if there are none.</param>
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

    /// <summary>How a machine differs from an ordinary one.</summary>
    /// <param name="Kind">
    /// The name of its kind, as in <see cref="MachineKinds"/>. Empty for an ordinary machine.
    /// </param>
    /// <param name="From">The first upgrade level at which these differences apply.</param>
    /// <param name="Starts">If true, the machine starts by itself whenever it's empty.</param>
    /// <param name="KeepsCook">If true, the cook stays at the machine until it has finished.</param>
    /// <param name="Breaks">
    /// How often the machine breaks compared with others: 2 means twice as often. If this isn't 1, a tray is empty at
    /// the start of the day, because full trays never break.
    /// </param>
    /// <param name="Slots">How many dishes or ingredients are visible on top of the machine.</param>
    /// <param name="Twin">
    /// For one of two ovens that share a baker: the name of the place where the other oven stands.
    /// </param>
    /// <param name="HasBaker">If true, the shared baker is at this oven when the day begins.</param>
    /// <param name="Dishes">
    /// The look of the machine for each dish: the name of an animation in <see cref="MachineMoves"/>, or the path of a
    /// picture if the whole machine looks different.
    /// </param>
    /// <param name="Steam">
    /// When the machine steams: "done", "working", or "stove". "stove" is the same as "working", but without steam for
    /// tea.
    /// </param>
    /// <param name="QuietBelow">If fewer portions than this are left, the cook takes one without a sound.</param>
    /// <param name="Helper">
    /// The animation of a helper, who is busy at the machine all day, even while the machine isn't working.
    /// </param>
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
    /// The name of the attraction's class, if it has one of its own. Null for an attraction that is defined by its
    /// duration and sound alone.
    /// </param>
    internal sealed record Play(float Seconds = 0, string Sound = "", string? As = null);

    /// <summary>A place on the floor where the model of a spot can stand.</summary>
    /// <param name="Name">The name of the place, which must be unique in the level.</param>
    /// <param name="From">
    /// The first upgrade level of the spot at which its model stands here. 0 for a place that is used at all levels.
    /// </param>
    /// <param name="Router">If true, this is the place for the router of the wifi corner, and not for a seat.</param>
    /// <param name="Extra">
    /// The index of the spot's additional attraction that stands here, or -1 for the spot's own model.
    /// </param>
    /// <param name="Slot">
    /// Only for the food truck, whose machines differ from tour to tour: the number by which the machine for this place
    /// is looked up. -1 for a place whose spot is always the same.
    /// </param>
    /// <param name="PortionsAt">
    /// Where the machine's number of portions is, relative to the middle of the machine. Only needed if something in
    /// front hides the usual place, the left front edge of the table.
    /// </param>
    internal sealed record Place(
        string Name,
        string Spot,
        int[] Cell,
        int From = 0,
        bool Router = false,
        int Extra = -1,
        int Slot = -1,
        float[]? PortionsAt = null
    );

    internal static IReadOnlyList<CafeTable> All => all.Value;

    static readonly PerGame<CafeTable[]> all = new(static () => [.. Content.ReadAll<CafeTable>("cafes")]);

    internal static CafeTable? Of(StageId stage) => All.FirstOrDefault(cafe => cafe.Stage == stage);

    /// <summary>
    /// True in a cafe where all guests wear masks. Their mood is then only visible from the ring around their order
    /// bubbles.
    /// </summary>
    internal static bool IsMasked => IsCustom(ModifierIds.Masked);

    /// <summary>True in a cafe with few guests, where each guest who leaves in a rage costs a star.</summary>
    internal static bool IsStrict => IsCustom(ModifierIds.Strict);

    /// <summary>
    /// The ID of a special dish, or null if this cafe has none. Each time that the dish is sold, it makes up for one
    /// guest who left in a rage.
    /// </summary>
    internal static string? PardonDish => Of(LevelManager.instance.Stage)?.Pardon;

    /// <summary>Returns true if this rule applies every day in the current cafe.</summary>
    static bool IsCustom(string rule) => Of(LevelManager.instance.Stage)?.Rules?.Contains(rule) == true;

    /// <summary>
    /// Returns the path of a picture. If the name has no folder, the picture belongs to the cafe's own folder.
    /// </summary>
    internal string Art(string picture) => picture.Contains('/') ? picture : $"{Theme}/{picture}";
}
