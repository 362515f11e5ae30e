namespace Kettlorum.Game.Day;

/// <summary>A hand at something that the player may not have noticed. Where there is a text by its name, it says why.</summary>
static class HelpBubble
{
    const float TextWidth = 210;

    /// <summary>The height of three lines, which are the most that any help has to say.</summary>
    const float TextHeight = 106;
    const float Margin = 8;

    /// <summary>Of a machine its lid may be hidden.</summary>
    const float Lid = .25f;

    /// <summary>Where a bubble may be: its tail, seen from the thing, and to which side and whether downwards it grows from there.</summary>
    static readonly (Vector2 Tail, bool ToLeft, bool Hangs)[] places =
    [
        (new(28, 44), false, false),
        (new(-28, 44), true, false), // above
        (new(66, -56), false, true),
        (new(-40, -44), true, true), // below, beside the hand
        (new(130, -36), false, false),
        (new(-60, -104), true, false), // beside, for what stands at the lower edge
        (new(28, 110), false, false), // over the next row
    ];

    /// <summary>Beside what stands so low that there is only the street to its left.</summary>
    static readonly (Vector2 Tail, bool ToLeft, bool Hangs) overStreet = (new(-76, -44), true, false);

    const float Street = -180;

    internal static void Build(SceneObject root)
    {
        // Each desk has a help of its own, and all of them say the same.
        var text = root.Name.TrimEnd("_0123456789".ToCharArray());
        if (LocalizationManager.instance.Identifiers.Contains(text))
            Explain(root, text);
        PointingHand.BuildTapping(root);
    }

    /// <summary>Behind some machines is only wall, behind others the next row, and behind a desk are guests: it hangs where it hides least.</summary>
    static void Explain(SceneObject root, string text)
    {
        (Vector2 Low, Vector2 High)[] things =
        [
            .. from area in Scenes.FindAll<Collider>()
            where area.Get<InputRayCaster.IReceiver>() is not (null or Servicer) // Guests play without the cook.
            select area.Bounds,
            .. from button in Scenes.FindAll<Button>()
            where button.IsUsable && !root.IsBelow(button.Object)
            select button.Object.Bounds,
        ];
        var edge = View.Size / 2 - new Vector2(Margin);
        var (_, at, toLeft, hangs) = (root.WorldPosition.Y < Street ? [overStreet, .. places] : places)
            .Select(place =>
            {
                var tail = new Vector2(
                    TextWidth * (place.ToLeft ? 1 - InfoBubbles.Tail : InfoBubbles.Tail),
                    place.Hangs ? TextHeight : 0
                );
                var low = root.WorldPosition + place.Tail - tail;
                // Beside the picture's edges it moves inwards; below, nobody could read it.
                var inwards = new Vector2(Math.Clamp(low.X, -edge.X, edge.X - TextWidth) - low.X, 0);
                low += inwards;
                var hidden = low.Y < -edge.Y ? things.Length + 1 : things.Sum(thing => HiddenBy(low, thing));
                return (hidden, place.Tail + inwards, place.ToLeft, place.Hangs);
            })
            .MinBy(static place => place.hidden);
        root.Bubble(on => on.Display(new(text), 17), TextWidth, toLeft, hangs).Position = at;
    }

    /// <summary>The share of a thing that lies behind a text, and matters.</summary>
    static float HiddenBy(Vector2 text, (Vector2 Low, Vector2 High) thing)
    {
        var common = Vector2.Max(
            default,
            Vector2.Min(thing.High, text + new Vector2(TextWidth, TextHeight)) - Vector2.Max(thing.Low, text)
        );
        var all = thing.High - thing.Low;
        return all.X * all.Y == 0 ? 0 : Math.Max(0, common.X * common.Y / (all.X * all.Y) - Lid);
    }
}
