namespace Kettlorum.Game.Shop;

/// <summary>
/// Nana Penny, who stands behind the counter of the corner shop and talks about whatever the player is looking at. Her
/// cash register always shows 0.00.
/// </summary>
public sealed class NanaPenny : Component
{
    const float SpeakSeconds = 6;

    /// <param name="where">The page that the player is looking at.</param>
    /// <param name="texts">Text ids, of which she says one at random.</param>
    sealed record Line(string where, string[] texts);

    readonly Line[] lines = Content.Table<Line[]>("store/penny.json");

    SceneObject? bubble;
    Puppet penny = null!;

    protected override void Created()
    {
        Object.Size = new(286, 196);
        Object.Add(new Anchored { Left = -10, Bottom = -30 });
        var figure = Object.AddChild("penny");
        figure.Position = new(-34, 54);
        figure.Scale = new(1.75f);
        penny = figure.Add(new Puppet("penny") { HasShadow = false });
        Object.Picture("interface/store/counter", 286);
        var register = Object.AddChild(
            "till",
            static register => register.Add(new Sprite("interface/store/till", new Look("ready"))),
            new(44, 120)
        );
        register.Scale = new(.34f);
        register.Display($"0.00", 46, 0, 66).Tint = Color.Hex("#8DF0B0");
    }

    /// <summary>Makes her wave, because the player has just opened the shop.</summary>
    internal void Greet() => penny.Play("wave");

    /// <param name="page">The page that the player is looking at.</param>
    internal void Speak(string page)
    {
        if (Array.Find(lines, line => line.where == page) is not { } line)
            return;
        bubble?.Destroy();
        bubble = Object.AddChild(
            "bubble",
            root => root.Box().Speech(new(line.texts[Chance.Shared.Next(line.texts.Length)]), 186, 18),
            new(-12, 320)
        );
        var current = bubble;
        current.Scale = default;
        current.ScaleTo(1, .25f).Delay(.3f).WithEase(Ease.OutBack).InRealTime();
        AfterReal(
            SpeakSeconds,
            () =>
            {
                if (!current.IsDestroyed)
                    current.FadeTo(0, .3f);
            }
        );
    }
}
