namespace Kettlorum.Game.Day;

/// <summary>Finds the picture for a character.</summary>
sealed class DigitSprites(Picture[] digits, List<UiDigits.SpecialDigitSpriteDTO> specials)
{
    readonly Dictionary<char, Picture> special = specials.ToDictionary(
        static one => one.id[0],
        static one => one.sprite
    );

    /// <summary>Shows a character. If there is no picture for it, its place stays empty.</summary>
    internal void Show(Sprite image, char character)
    {
        var sprite = char.IsAsciiDigit(character)
            ? digits.ElementAtOrDefault(character - '0')
            : special.GetValueOrDefault(character);
        image.IsOn = sprite is not null;
        if (sprite is null)
            return;
        image.Picture = sprite;
        image.Object.Size = sprite.Size;
    }

    /// <summary>Creates the place for one more character in a row.</summary>
    internal static UiDigits.DigitDTO Make(SceneObject row, Template? template, int number, Vector2 pivot)
    {
        var place = row.AddChild($"digit{number}", template ?? (static place => place.Add(new Sprite(Pictures.Plain))));
        place.Pivot = pivot;
        return new(place.GetRequired<Sprite>(), place);
    }
}
