using System.Globalization;

namespace Kettlorum.Engine;

/// <summary>
/// A line of text with a caret and a selection. The selection reaches from the anchor, where it began, to the caret. A
/// letter that consists of several characters, such as one with an accent, is skipped or deleted as a whole.
/// </summary>
sealed class LineEditor
{
    internal string Text { get; private set; } = "";
    internal int Caret { get; private set; }
    internal int Anchor { get; private set; }

    internal int From => Math.Min(Caret, Anchor);
    internal int To => Math.Max(Caret, Anchor);
    internal string Selected => Text[From..To];

    internal void Replace(string text)
    {
        Text = text;
        Caret = Anchor = text.Length;
    }

    internal void MoveTo(int caret, bool selecting = false)
    {
        Caret = Math.Clamp(caret, 0, Text.Length);
        if (!selecting)
            Anchor = Caret;
    }

    internal void Select(int from, int to)
    {
        Anchor = from;
        Caret = to;
    }

    /// <summary>
    /// Moves the caret one step to the left (-1) or right (1). If there's a selection and <paramref name="selecting"/>
    /// is false, the caret goes to the left or right end of the selection instead.
    /// </summary>
    internal void Move(int direction, bool byWord, bool selecting)
    {
        if (!selecting && From < To)
            MoveTo(direction < 0 ? From : To);
        else
            MoveTo(Next(direction, byWord), selecting);
    }

    /// <summary>Deletes the selection or, if there's none, one letter or word to the left (-1) or right (1).</summary>
    internal void Delete(int direction, bool byWord)
    {
        if (From == To)
            Caret = Next(direction, byWord);
        Insert("", maxLength: 0);
    }

    /// <summary>
    /// Replaces the selection with a text, or inserts it at the caret. The text is cut off where the line would exceed
    /// <paramref name="maxLength"/> characters; 0 means no limit.
    /// </summary>
    internal void Insert(string text, int maxLength)
    {
        var before = Text[..From];
        var after = Text[To..];
        if (maxLength > 0)
        {
            var room = Math.Max(0, maxLength - before.Length - after.Length);
            if (text.Length > room)
                text = text[..StartOfLetter(text, room + 1)];
        }
        Text = before + text + after;
        MoveTo(before.Length + text.Length);
    }

    /// <summary>Selects the word at this position, up to the next spaces.</summary>
    internal void SelectWord(int at)
    {
        var from = at;
        var to = at;
        while (from > 0 && Text[from - 1] != ' ')
            from--;
        while (to < Text.Length && Text[to] != ' ')
            to++;
        Select(from, to);
    }

    int Next(int direction, bool byWord)
    {
        var at = Step(Caret, direction);
        if (!byWord)
            return at;
        // Skips any spaces first, then the next word.
        while (at > 0 && at < Text.Length && Behind(at, direction) == ' ')
            at = Step(at, direction);
        while (at > 0 && at < Text.Length && Ahead(at, direction) != ' ')
            at = Step(at, direction);
        return at;
    }

    char Behind(int at, int direction) => Text[direction > 0 ? at - 1 : at];

    char Ahead(int at, int direction) => Text[direction > 0 ? at : at - 1];

    int Step(int from, int direction) =>
        direction < 0
            ? StartOfLetter(Text, from)
            : from + (from < Text.Length ? StringInfo.GetNextTextElementLength(Text, from) : 0);

    static int StartOfLetter(string text, int end)
    {
        var start = 0;
        while (start < end && start + StringInfo.GetNextTextElementLength(text, start) is var next && next < end)
            start = next;
        return start;
    }
}
