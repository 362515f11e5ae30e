namespace Kettlorum.Game.Day;

/// <summary>Finds the picture for a character.</summary>
sealed class DigitSprites(Picture[] digits, List<UiDigits.SpecialDigitSpriteDTO> specials)
{
    readonly Dictionary<char, Picture> special = specials.ToDictionary(
        static entry => entry.id[0],
        static entry => entry.sprite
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
        var digit = row.AddChild($"digit{number}", template ?? (static digit => digit.Add(new Sprite(Pictures.Plain))));
        digit.Pivot = pivot;
        return new(digit.GetRequired<Sprite>(), digit);
    }
}
