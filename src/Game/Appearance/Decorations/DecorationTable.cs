namespace Kettlorum.Game.Appearance;

/// <summary>What makes a cafe beautiful, level by level: content/decorations.json. All of it is also seen while the cafe is open.</summary>
/// <param name="Stage">Which cafe.</param>
/// <param name="Colours">In which its things are painted, the main one first.</param>
sealed record DecorationTable(StageId Stage, string Colours, DecorationTable.Thing[] Things)
{
    /// <summary>A cafe can be made more beautiful so many times.</summary>
    internal const int Levels = 3;

    /// <param name="Picture">With its folder.</param>
    /// <param name="X">Where it touches the ground or, on a wall, where wall and floor meet: in cells.</param>
    /// <param name="Y">The cell in the other direction.</param>
    /// <param name="Beauty">The level that reveals it.</param>
    /// <param name="Up">Units above that.</param>
    /// <param name="Flip">On the left wall.</param>
    internal sealed record Thing(string Picture, float X, float Y, int Beauty, float Up = 0, bool Flip = false);

    /// <summary>How a part of a picture goes by itself.</summary>
    /// <param name="Turn">Degrees a second, with the clock.</param>
    /// <param name="Swing">Degrees to either side.</param>
    /// <param name="Tips">Degrees, now and then.</param>
    /// <param name="Bob">Units up and down.</param>
    /// <param name="Slide">Units to and fro.</param>
    /// <param name="Rise">Units from which it comes up.</param>
    /// <param name="Beat">By how much of its size it grows.</param>
    /// <param name="Seconds">For one turn of it, or for each frame.</param>
    /// <param name="Frames">The states in which it is seen one after the other.</param>
    /// <param name="Blinks">It has eyes.</param>
    /// <param name="As">A component that has its own way.</param>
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

    static readonly Dictionary<string, Move> still = [];
    static readonly PerGame<File> file = new(static () => Content.Table<File>("decorations.json"));

    internal static DecorationTable[] All => file.Value.Cafes;

    /// <summary>Null for a cafe that nobody has adorned.</summary>
    internal static DecorationTable? Of(StageId stage) => Array.Find(file.Value.Cafes, cafe => cafe.Stage == stage);

    /// <summary>How a picture moves, by the names of its parts.</summary>
    internal static Dictionary<string, Move> MovesOf(string picture) =>
        file.Value.Moves.GetValueOrDefault(picture[(picture.LastIndexOf('/') + 1)..]) ?? still;

    /// <summary>The main one, for rollers and tins.</summary>
    internal string Paint => Colours.Split(' ')[0].Replace("main:", "paint:", StringComparison.Ordinal);
}
