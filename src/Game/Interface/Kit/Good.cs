namespace Kettlorum.Game.Interface;

/// <summary>Something in a good: what it looks like, and how much of it there is.</summary>
/// <param name="Draw">Gets a place, and how high it is.</param>
/// <param name="Text">"1,500", "2h 15m".</param>
readonly record struct Ware(Action<SceneObject, float> Draw, string Text)
{
    public static implicit operator Ware((string Icon, string Text) thing) =>
        new((place, room) => place.Picture(thing.Icon, room), thing.Text);
}

/// <summary>One thing that is sold or given, and all that is told of it: a column of a <see cref="Showcase"/>.</summary>
/// <param name="Draw">Stands on the board. Gets its place there, and how high it can be.</param>
sealed record Good(Action<SceneObject, float> Draw)
{
    internal Good(string art)
        : this((place, room) => Stand(place, art, room)) { }

    public IReadOnlyList<Ware> Wares { get; init; } = [];

    /// <summary>What no number tells: "No more adverts, for good."</summary>
    public Words Note { get; init; }

    /// <summary>What it would cost piece by piece: "$30". Empty where that is no more than its price.</summary>
    public string Worth { get; init; } = "";

    /// <summary>Null for what cannot be had now.</summary>
    public SalePrice? Price { get; init; }

    /// <summary>What is seen in place of a price: a clock, a tick.</summary>
    public Action<Box>? Instead { get; init; }

    /// <summary>Puts a picture down with its foot on the board.</summary>
    internal static SceneObject Stand(SceneObject place, string art, float room, float widest = 230) =>
        Stand(place.Picture(art), room, widest);

    internal static SceneObject Stand(SceneObject picture, float room, float widest = 230)
    {
        picture.Size *= Math.Min(room / picture.Size.Y, widest / picture.Size.X);
        picture.Y = picture.Size.Y / 2 - 4;
        return picture;
    }
}

/// <param name="Text">The price.</param>
/// <param name="Buy">What a press does.</param>
/// <param name="Name">By which the button is found.</param>
/// <param name="Icon">The currency, if it is not money.</param>
/// <param name="Shown">Gets the text on the button: it blushes when the price is too high.</param>
/// <param name="IsLocked">It cannot be bought yet.</param>
readonly record struct SalePrice(
    Words Text,
    Action Buy,
    string Name,
    string? Icon = null,
    Action<Label>? Shown = null,
    bool IsLocked = false
);
