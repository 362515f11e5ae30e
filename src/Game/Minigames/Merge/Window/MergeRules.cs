namespace Kettlorum.Game.Minigames;

/// <summary>The rules of the merge game, in three pictures: the pot, a pair and a guest.</summary>
static class MergeRules
{
    internal static (Template Picture, string Text)[] All { get; } =
    [(Pot, "merge_rule_1"), (Pair, "merge_rule_2"), (Guest, "merge_rule_3")];

    /// <summary>Adds one of the pictures, with its text below it.</summary>
    internal static void Put(SceneObject page, Template picture, string text, Vector2 at, float width)
    {
        page.Position = at;
        page.AddChild("picture", picture, new(0, 34));
        page.Read(new(text), 20, y: -84).Wrap(width);
    }

    static void Pot(SceneObject parent) => parent.Picture("merge/pot", 118, 0, -6);

    static void Pair(SceneObject parent)
    {
        parent.Picture("merge/shine", 110, 84, 14);
        foreach (var x in (ReadOnlySpan<float>)[-106, -24])
            parent.Picture("merge/bakery/muffin", 72, x);
        parent.Display($"+", 30, -65);
        parent.Picture("arrow", 34, 28);
        parent.Picture("merge/bakery/pie", 84, 88, 2);
        parent.Picture(Pieces.Kit + "hand", 56, 2, -38);
    }

    static void Guest(SceneObject parent)
    {
        parent.Picture("merge/hatch", 88, -38);
        var window = parent.AddChild("window");
        window.Size = new(78, 118);
        window.X = -38;
        window.Add(new MaskGroup(Pictures.Get("merge/hatch")));
        var guest = window.AddChild("guest");
        guest.Scale = new(1.07f);
        guest.Y = -84;
        guest.Add(new Puppet("grandma") { HasShadow = false, Mood = "delighted" }).Play("wave");
        parent.Picture("merge/hatch-frame", 96, -38);
        parent.Picture("heart", 38, 30, 42);
        parent.Picture("heart", 26, 52, 8);
        parent.Picture("gem", 34, 66, -24);
        parent.Picture("merge/train-wagon", 66, 66, -42).GetRequired<Sprite>().State = "now";
    }
}
