namespace Kettlorum.Game.Appearance;

/// <summary>
/// The decorations of one cafe, from content/decorations.json. They're also visible during a working day.
/// </summary>
/// <param name="Colours">The colours of the decorations, the main one first.</param>
sealed record DecorationTable(StageId Stage, string Colours, DecorationTable.Thing[] Things)
{
    /// <summary>How many levels of decoration each cafe has.</summary>
    internal const int Levels = 3;

    /// <param name="Picture">The name of the picture, including its folder.</param>
    /// <param name="X">
    /// The position in floor tiles. For something on a wall, it's the point where the wall meets the floor.
    /// </param>
    /// <param name="Y">The position in the other direction, also in floor tiles.</param>
    /// <param name="Beauty">The decoration level at which it becomes visible.</param>
    /// <param name="Up">The height above the position on the floor, in units.</param>
    /// <param name="Flip">If true, the picture is mirrored, to hang on the left wall.</param>
    internal sealed record Thing(string Picture, float X, float Y, int Beauty, float Up = 0, bool Flip = false);

    /// <summary>How a part of a picture moves by itself.</summary>
    /// <param name="Turn">A constant clockwise rotation, in degrees per second.</param>
    /// <param name="Swing">A swing by this many degrees to either side.</param>
    /// <param name="Tips">A short tilt by this many degrees, once per cycle.</param>
    /// <param name="Bob">A movement up and down by this many units.</param>
    /// <param name="Slide">A movement from side to side by this many units.</param>
    /// <param name="Rise">A rise from this many units below its place, once per cycle.</param>
    /// <param name="Beat">A pulse that enlarges the part by this fraction of its size.</param>
    /// <param name="Seconds">
    /// The length of one cycle. If <paramref name="Frames"/> is given, the length of each frame.
    /// </param>
    /// <param name="Frames">The states of the picture that are shown one after another.</param>
    /// <param name="Blinks">If true, the part has eyes that blink.</param>
    /// <param name="As">The name of a component that controls the movement.</param>
    internal sealed record Move(
        float Turn = 0,
        float Swing = 0,
        float Tips = 0,
        float Bob = 0,
        float Slide = 0,
        float Rise = 0,
        float Beat = 0,
        float Seconds = 1,
        string[]? Frames = null,
        bool Blinks = false,
        string As = ""
    );

    sealed record File(Dictionary<string, Dictionary<string, Move>> Moves, DecorationTable[] Cafes);

    static readonly Dictionary<string, Move> noMoves = [];
    static readonly PerGame<File> file = new(static () => Content.Table<File>("decorations.json"));

    internal static DecorationTable[] All => file.Value.Cafes;

    /// <summary>Returns null for a cafe without decorations.</summary>
    internal static DecorationTable? Of(StageId stage) => Array.Find(file.Value.Cafes, cafe => cafe.Stage == stage);

    /// <summary>Returns the movements of a picture's parts, by the names of the parts.</summary>
    internal static Dictionary<string, Move> MovesOf(string picture) =>
        file.Value.Moves.GetValueOrDefault(picture[(picture.LastIndexOf('/') + 1)..]) ?? noMoves;

    /// <summary>The main colour, which is that of the paint roller and the paint tins.</summary>
    internal string Paint => Colours.Split(' ')[0].Replace("main:", "paint:", StringComparison.Ordinal);
}
