namespace Kettlorum.Game.Interface;

/// <summary>One of the things that an <see cref="OfferColumn"/> contains: its picture and its amount.</summary>
/// <param name="Draw">
/// Draws the picture. Gets the object to add it to, and the height that the picture should have.
/// </param>
/// <param name="Text">The amount, such as "1,500" or "2h 15m".</param>
readonly record struct OfferContent(Action<SceneObject, float> Draw, string Text)
{
    public static implicit operator OfferContent((string Icon, string Text) content) =>
        new((parent, maxHeight) => parent.Picture(content.Icon, maxHeight), content.Text);
}

/// <summary>
/// An item that's sold or given away, with everything that's shown about it: a column of an <see cref="OfferLayout"/>.
/// </summary>
/// <param name="Draw">
/// Draws the item, which stands on a board above its contents. Gets the object to add it to and the height available.
/// </param>
sealed record OfferColumn(Action<SceneObject, float> Draw)
{
    internal OfferColumn(string art)
        : this((parent, maxHeight) => PlaceOnBoard(parent, art, maxHeight)) { }

    public IReadOnlyList<OfferContent> Wares { get; init; } = [];

    /// <summary>A benefit that can't be put in numbers, such as "No more adverts, for good."</summary>
    public Words Note { get; init; }

    /// <summary>
    /// What the contents would cost if they were bought one by one, such as "$30". Empty if that isn't more than the
    /// price.
    /// </summary>
    public string Worth { get; init; } = "";

    /// <summary>Null if the item can't be bought now.</summary>
    public SalePrice? Price { get; init; }

    /// <summary>Draws something in place of the price, such as a clock or a tick. Null to show the price.</summary>
    public Action<Box>? Instead { get; init; }

    /// <summary>Adds a picture that stands on the board, scaled to fit the room there.</summary>
    internal static SceneObject PlaceOnBoard(SceneObject parent, string art, float maxHeight, float maxWidth = 230) =>
        PlaceOnBoard(parent.Picture(art), maxHeight, maxWidth);

    internal static SceneObject PlaceOnBoard(SceneObject picture, float maxHeight, float maxWidth = 230)
    {
        picture.Size *= Math.Min(maxHeight / picture.Size.Y, maxWidth / picture.Size.X);
        picture.Y = picture.Size.Y / 2 - 4;
        return picture;
    }
}

/// <param name="Text">The price, as written on the button.</param>
/// <param name="Name">The name of the button's object, by which other code can find it.</param>
/// <param name="Icon">The icon of the currency. Null for real money.</param>
/// <param name="Shown">
/// Called with the button's label, for example to turn it red when the player can't afford the price.
/// </param>
/// <param name="IsLocked">If true, the item can't be bought yet.</param>
readonly record struct SalePrice(
    Words Text,
    Action Buy,
    string Name,
    string? Icon = null,
    Action<Label>? Shown = null,
    bool IsLocked = false
);
