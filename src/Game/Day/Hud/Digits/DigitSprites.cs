namespace Kettlorum.Game.Day;

/// <summary>Which picture stands for which character.</summary>
sealed class DigitSprites(Picture[] digits, List<UiDigits.SpecialDigitSpriteDTO> specials)
{
    readonly Dictionary<char, Picture> special = specials.ToDictionary(
        static one => one.id[0],
        static one => one.sprite
    );

    /// <summary>A character that there is no picture of leaves its place empty.</summary>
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

    /// <summary>One more place in a row.</summary>
    internal static UiDigits.DigitDTO Make(SceneObject row, Template? template, int number, Vector2 pivot)
    {
        var place = row.Child($"digit{number}", template ?? (static place => place.Add(new Sprite(Pictures.Plain))));
        place.Pivot = pivot;
        return new(place.Need<Sprite>(), place);
    }
}
