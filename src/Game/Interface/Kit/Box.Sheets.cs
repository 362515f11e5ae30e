namespace Kettlorum.Game.Interface;

/// <summary>Cards and bubbles, which hold other pieces.</summary>
public partial class Box
{
    /// <summary>A white card. If it's chosen, it's yellow and has an outline.</summary>
    public Box Card(Action<Box> fill, bool isChosen = false, float spacing = 8) =>
        Sheet("card", isChosen ? "row-active" : "row", width, new(16, 8), fill, spacing);

    /// <summary>A sunken area that sets off totals and small groups.</summary>
    public Box Well(Action<Box> fill) => Sheet("well", "well", width, new(20, 8), fill, spacing: 8);

    Box Sheet(string name, string art, float width, Edges padding, Action<Box> fill, float spacing)
    {
        var card = Add(name, width, 0);
        card.Nine(art, 0, 0).Object.Add(Anchored.ToAllEdges());
        card.Add(
            new ColumnLayout
            {
                Spacing = spacing,
                Padding = padding,
                FitsWidth = width == 0,
                FitsHeight = true,
            }
        );
        fill(new(card, Math.Max(0, width - padding.Total.X)));
        return this;
    }

    /// <summary>A speech bubble, with its tail at the bottom left.</summary>
    public Box Speech(Words text, float width = 210, float size = 19) =>
        Bubble("speech", text, width, new(Left: 20, Right: 20, Top: 22, Bottom: 42), parent => parent.Read(text, size));

    /// <summary>A speech bubble that can hold any pieces, not only text.</summary>
    public Box Speech(Action<Box> fill, float width) =>
        Sheet("speech", "speech", width, new(Left: 20, Right: 20, Top: 18, Bottom: 38), fill, spacing: 6);

    /// <summary>A short hint in a dark bubble, whose tail points to the thing that it explains.</summary>
    public Box Tooltip(Words text, float width = 190) =>
        Bubble(
            "tooltip",
            text,
            width,
            new(Left: 14, Right: 14, Top: 16, Bottom: 30),
            parent => parent.Display(text, 17)
        );

    /// <summary>
    /// An info button, which explains something in a bubble until the next press. Use <see cref="Get"/> to get its
    /// <see cref="UiInfoButton"/>.
    /// </summary>
    public Box Info(Action<Box> fill, float width = 290, bool toLeft = true, bool hangs = false)
    {
        const float Size = 44;
        UiInfoButton info = null!;
        Round("info", () => info.OnClick(), size: Size);
        var button = latest;
        var bubble = button.Bubble(fill, width, toLeft, hangs);
        bubble.Y = hangs ? -Size / 2 : Size / 2;
        info = button.Add(new UiInfoButton { cloud = bubble });
        return Added(button);
    }

    Box Bubble(string art, Words text, float width, Edges padding, Func<SceneObject, Label> addLabel) =>
        Sheet(
            text.Name,
            art,
            width,
            padding,
            bubble =>
            {
                var label = addLabel(bubble.container);
                label.Wrap(bubble.width, shrinks: true);
            },
            spacing: 0
        );
}
