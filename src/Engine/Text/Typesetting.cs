using System.Runtime.InteropServices;
using System.Text;

namespace Kettlorum.Engine;

/// <summary>All settings that determine how a text is laid out.</summary>
/// <param name="Align">
/// How the lines are aligned in the box: (0,0) is its lower left corner, (1,1) its upper right.
/// </param>
/// <param name="Room">The width and height that the text should fit into. 0 means no limit.</param>
readonly record struct TextLayoutSettings(
    Lettering Lettering,
    float LetterSize,
    Vector2 Align,
    Vector2 Box,
    Vector2 Room,
    bool Wraps,
    bool Shrinks,
    bool Dances
);

/// <summary>
/// A letter and its position, relative to the lower left corner of the box. If its colour is null, it has that of the
/// label.
/// </summary>
readonly record struct PlacedLetter(Letter Letter, Vector2 Pen, Color? Colour);

/// <summary>
/// Breaks a text into lines, and places its letters. Widths are stored as fractions of the letter size, so that the
/// text can shrink without being measured again. All lists are reused, so that a label whose number keeps changing
/// doesn't allocate memory.
/// </summary>
sealed class Typesetting
{
    /// <summary>
    /// All letter sizes are rounded to a multiple of this. With smaller steps, the texture atlas would fill up with
    /// letters that look the same.
    /// </summary>
    const float SizeStep = .5f;

    /// <summary>
    /// The smallest size to which a text may shrink, as a fraction of its normal size. If it's still too large, it
    /// sticks out of its rectangle, so that the mistake is noticed.
    /// </summary>
    const float SmallestShare = .5f;

    /// <summary>
    /// If the letters of a text would have to shrink below this fraction of their size, the text is split into two
    /// lines if possible. In one line, it would look odd beside other texts.
    /// </summary>
    const float ReadableShare = .8f;

    /// <summary>
    /// The letter size of a text that was split into two lines because it would have been too small in one, as a
    /// fraction of its normal size.
    /// </summary>
    const float TwoLinesShare = .88f;

    readonly record struct Line(int Start, int End, float Width);

    readonly List<(Rune Letter, Color? Colour)> letters = [];
    readonly List<Line> lines = [];
    readonly List<PlacedLetter> placed = [];

    /// <summary>True if a word is too long for a line and continues on the next.</summary>
    bool breaksWord;

    internal ReadOnlySpan<PlacedLetter> Placed => CollectionsMarshal.AsSpan(placed);
    internal int LineCount => lines.Count;

    /// <summary>The size of the letters after shrinking.</summary>
    internal float LetterSize { get; private set; }

    /// <summary>The width of the longest line, and the height of all lines.</summary>
    internal Vector2 Extent { get; private set; }

    internal void Set(ReadOnlySpan<char> text, in TextLayoutSettings setting)
    {
        letters.Clear();
        Markup.Read(text, setting.Lettering.HasEdge, letters);
        Fit(setting);
        // Splits a long text into two lines if they are easier to read than small letters. Titles and buttons only have
        // room for one line.
        if (
            setting is { Shrinks: true, Wraps: false, Lettering.HasEdge: false }
            && LetterSize < setting.LetterSize * ReadableShare
        )
        {
            var small = LetterSize;
            Fit(setting with { Wraps = true, LetterSize = setting.LetterSize * TwoLinesShare });
            if (lines.Count > 2 || LetterSize <= small)
                Fit(setting);
        }
        Place(setting);
    }

    void Fit(in TextLayoutSettings setting)
    {
        LetterSize = Step(setting.LetterSize);
        Break(setting.Lettering, RoomIn(setting));
        while (setting.Shrinks && !Fits(setting) && LetterSize > setting.LetterSize * SmallestShare)
        {
            LetterSize -= SizeStep;
            Break(setting.Lettering, RoomIn(setting));
        }
        if (setting.Wraps && lines.Count > 1 && !breaksWord)
            Balance(setting.Lettering, RoomIn(setting));
    }

    /// <summary>The maximum width of a line, as a multiple of the letter size.</summary>
    float RoomIn(in TextLayoutSettings setting) =>
        setting.Wraps && setting.Room.X > 0 ? setting.Room.X / LetterSize : float.PositiveInfinity;

    /// <summary>
    /// Makes all lines about equally long, so that the last line doesn't consist of a single word. To do so, finds the
    /// smallest width that doesn't need more lines.
    /// </summary>
    void Balance(Lettering lettering, float room)
    {
        const int Halvings = 8;
        var maxLines = lines.Count;
        var tooNarrow = 0f;
        for (var i = 0; i < Halvings; i++)
        {
            var middle = (tooNarrow + room) / 2;
            Break(lettering, middle);
            if (breaksWord || lines.Count > maxLines)
                tooNarrow = middle;
            else
                room = middle;
        }
        Break(lettering, room);
    }

    static float Step(float size) => MathF.Round(size / SizeStep) * SizeStep;

    bool Fits(in TextLayoutSettings setting) =>
        !breaksWord
        && (setting.Room.X <= 0 || Extent.X <= setting.Room.X)
        && (setting.Room.Y <= 0 || lines.Count == 1 || Extent.Y <= setting.Room.Y);

    void Break(Lettering lettering, float room)
    {
        lines.Clear();
        breaksWord = false;
        int start = 0,
            space = -1;
        float width = 0,
            widthToSpace = 0,
            longest = 0;
        for (var i = 0; i < letters.Count; i++)
        {
            var letter = letters[i].Letter;
            if (letter.Value == '\n')
            {
                End(i, i + 1, width);
                continue;
            }
            if (letter.Value == ' ' && !IsSignAfterSpace(i + 1))
            {
                space = i;
                widthToSpace = width;
            }
            width += lettering.Advance(letter);
            // A space at the end of a line may stick out, because it's invisible.
            if (width <= room || letter.Value == ' ' || i == start)
                continue;
            if (space > start)
                End(space, space + 1, widthToSpace);
            else
            {
                End(i, i, width - lettering.Advance(letter));
                breaksWord = true;
            }
            i = start - 1;
        }
        End(letters.Count, letters.Count, width);
        Extent = new Vector2(longest, lines.Count * lettering.LineHeight) * LetterSize;

        void End(int end, int next, float lineWidth)
        {
            lines.Add(new(start, end, lineWidth));
            longest = Math.Max(longest, lineWidth);
            start = next;
            space = -1;
            width = 0;
        }
    }

    /// <summary>
    /// Returns true for a character that has to stay on the same line as the word before it, even if there's a space in
    /// between, as in "42 %" or "Encore !".
    /// </summary>
    bool IsSignAfterSpace(int letter) =>
        letter < letters.Count && letters[letter].Letter.Value is '%' or '!' or '?' or ':' or ';' or '»';

    void Place(in TextLayoutSettings setting)
    {
        placed.Clear();
        var lettering = setting.Lettering;
        var size = LetterSize;
        // Centres the capital letters vertically in their line, so that a single word is in the middle of its button.
        var baseline =
            (setting.Box.Y - Extent.Y) * setting.Align.Y
            + Extent.Y
            - (lettering.LineHeight + lettering.CapitalHeight) / 2 * size;
        foreach (var line in lines)
        {
            var x = (setting.Box.X - line.Width * size) * setting.Align.X + lettering.Margin * size;
            var lean = setting.Dances ? Lean.Left : Lean.None;
            for (var i = line.Start; i < line.End; i++)
            {
                var (letter, colour) = letters[i];
                if (!Rune.IsWhiteSpace(letter))
                    placed.Add(new(lettering.Letter(letter, size, lean), new(x, baseline), colour));
                if (setting.Dances)
                    lean = lean == Lean.Left ? Lean.Right : Lean.Left;
                x += lettering.Advance(letter) * size;
            }
            baseline -= lettering.LineHeight * size;
        }
    }
}
