namespace Kettlorum.Game.Day;

/// <summary>A short text as a row of pictures, one for each character. It is as large as they are.</summary>
public sealed class UiDigits : Component
{
    /// <param name="id">A character that is no digit.</param>
    public sealed record SpecialDigitSpriteDTO(string id, Picture sprite);

    /// <param name="id">A character that is no digit.</param>
    /// <param name="padding">Only its height counts.</param>
    public sealed record SpecialDigitPadding(string id, Vector2 padding);

    /// <summary>One place in the row.</summary>
    public sealed record DigitDTO(Sprite image, SceneObject rt);

    /// <summary>The pictures of the digits from 0 to 9.</summary>
    public Picture[] digits_sprite = [];

    /// <summary>How much higher each digit stands, from 0 to 9. Only the heights count.</summary>
    public Vector2[] digits_padding = new Vector2[10];

    public List<SpecialDigitSpriteDTO> special_digits_sprite = [];
    public List<SpecialDigitPadding> special_digits_padding = [];

    /// <summary>The gap between two characters. Only the width counts.</summary>
    public Vector2 padding;

    /// <summary>Null: a plain picture.</summary>
    public Template? uiFabDigit;

    readonly List<DigitDTO> digits = [];
    DigitSprites sprites = new([], []);
    UiDigitsShadow? shadow;

    protected override void Created()
    {
        sprites = new(digits_sprite, special_digits_sprite);
        shadow = Get<UiDigitsShadow>();
    }

    /// <summary>What it shows.</summary>
    public string Text { get; private set; } = "";

    public void SetText(string text)
    {
        Text = text;
        while (digits.Count < text.Length)
            digits.Add(DigitSprites.Make(Object, uiFabDigit, digits.Count, new(0, .5f)));
        var width = 0f;
        var height = 0f;
        for (var i = 0; i < digits.Count; i++)
        {
            var (image, rt) = digits[i];
            rt.Active = i < text.Length;
            if (!rt.Active)
                continue;
            sprites.Show(image, text[i]);
            if (i > 0)
                width += padding.X;
            rt.Position = new(width, HeightOf(text[i]));
            width += rt.Size.X;
            height = Math.Max(height, rt.Size.Y);
        }
        if (width == 30)
            width = 29; // The one width that is not taken as it is.
        Object.Size = new(width, height);
        // The row begins at the left edge, wherever the label is held.
        foreach (var (_, rt) in digits)
            rt.Position += Object.Corner + new Vector2(0, height / 2);
        shadow?.UpdateShadow(text, digits);
    }

    float HeightOf(char character) =>
        char.IsAsciiDigit(character)
            ? digits_padding[character - '0'].Y
            : special_digits_padding.Find(one => one.id[0] == character)?.padding.Y ?? 0;

    /// <summary>Tints all characters that have been needed so far.</summary>
    public void SetColor(Color c) => digits.ForEach(digit => digit.image.Tint = c);
}
