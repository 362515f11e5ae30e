using System.Runtime.InteropServices;
using System.Text;

namespace Kettlorum.Engine;

/// <summary>What decides how a text is set, apart from the text.</summary>
/// <param name="Align">Where the lines stand in the box: (0,0) is its lower left corner, (1,1) its upper right.</param>
/// <param name="Room">What the text should not outgrow, in width or height; at 0 it may.</param>
readonly record struct Setting(
    Lettering Lettering,
    float LetterSize,
    Vector2 Align,
    Vector2 Box,
    Vector2 Room,
    bool Wraps,
    bool Shrinks,
    bool Dances
);

/// <summary>A letter where it belongs, seen from the box's lower left corner. Without a colour it has that of the label.</summary>
readonly record struct PlacedLetter(Letter Letter, Vector2 Pen, Color? Colour);

/// <summary>
/// Sets a text in lines. Measures are kept as shares of the letter size, so a text shrinks without being measured again; the lists are
/// kept too, so that a number that changes makes no garbage.
/// </summary>
sealed class Typesetting
{
    /// <summary>Smaller steps would fill the atlas with letters that nobody can tell apart.</summary>
    const float SizeStep = .5f;

    /// <summary>A text that must shrink below this share of its size is too long for its place, and better seen to stick out.</summary>
    const float SmallestShare = .5f;

    /// <summary>Smaller letters than these beside others look like an afterthought; two lines of them may be so much smaller.</summary>
    const float ReadableShare = .8f;
    const float TwoLinesShare = .88f;

    readonly record struct Line(int Start, int End, float Width);

    readonly List<(Rune Letter, Color? Colour)> letters = [];
    readonly List<Line> lines = [];
    readonly List<PlacedLetter> placed = [];

    /// <summary>A word is longer than its line, and goes on in the next one.</summary>
    bool breaksWord;

    internal ReadOnlySpan<PlacedLetter> Placed => CollectionsMarshal.AsSpan(placed);
    internal int LineCount => lines.Count;

    /// <summary>The size of the letters after shrinking.</summary>
    internal float LetterSize { get; private set; }

    /// <summary>Width of the longest line, and the height of all.</summary>
    internal Vector2 Extent { get; private set; }

    internal void Set(ReadOnlySpan<char> text, in Setting setting)
    {
        letters.Clear();
        Markup.Read(text, setting.Lettering.HasEdge, letters);
        Fit(setting);
        // What is to be read rather goes on in a second line than in small letters. Titles and buttons have room for one.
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

    void Fit(in Setting setting)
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

    /// <summary>The width of a line, in letter sizes.</summary>
    float RoomIn(in Setting setting) =>
        setting.Wraps && setting.Room.X > 0 ? setting.Room.X / LetterSize : float.PositiveInfinity;

    /// <summary>So that no word stands alone on the last line: in the narrowest room that takes no more lines, all are about as long.</summary>
    void Balance(Lettering lettering, float room)
    {
        const int Halvings = 8;
        var most = lines.Count;
        var tooNarrow = 0f;
        for (var i = 0; i < Halvings; i++)
        {
            var middle = (tooNarrow + room) / 2;
            Break(lettering, middle);
            if (breaksWord || lines.Count > most)
                tooNarrow = middle;
            else
                room = middle;
        }
        Break(lettering, room);
    }

    static float Step(float size) => MathF.Round(size / SizeStep) * SizeStep;

    bool Fits(in Setting setting) =>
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
            // A space may stick out of the line that it ends.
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

    /// <summary>"42 %", "Encore !": such a sign stays with its word, though some tongues leave a space before it.</summary>
    bool IsSignAfterSpace(int letter) =>
        letter < letters.Count && letters[letter].Letter.Value is '%' or '!' or '?' or ':' or ';' or '»';

    void Place(in Setting setting)
    {
        placed.Clear();
        var lettering = setting.Lettering;
        var size = LetterSize;
        // Capitals stand in the middle of their line, so a single word sits in the middle of its button.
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
