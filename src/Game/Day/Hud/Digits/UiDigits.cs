namespace Kettlorum.Game.Day;

/// <summary>
/// Shows a short text as a row of pictures, one for each character. The object gets the size of the row.
/// </summary>
public sealed class UiDigits : Component
{
    /// <param name="id">A character that isn't a digit.</param>
    public sealed record SpecialDigitSpriteDTO(string id, Picture sprite);

    /// <param name="id">A character that isn't a digit.</param>
    /// <param name="padding">How far the character is raised. Only Y is used.</param>
    public sealed record SpecialDigitPadding(string id, Vector2 padding);

    /// <summary>The place of one character in the row.</summary>
    public sealed record DigitDTO(Sprite image, SceneObject rt);

    /// <summary>The pictures of the digits from 0 to 9.</summary>
    public Picture[] digits_sprite = [];

    /// <summary>How far each digit is raised, indexed by digit. Only Y is used.</summary>
    public Vector2[] digits_padding = new Vector2[10];

    public List<SpecialDigitSpriteDTO> special_digits_sprite = [];
    public List<SpecialDigitPadding> special_digits_padding = [];

    /// <summary>The gap between two characters. Only X is used.</summary>
    public Vector2 padding;

    /// <summary>The template of a character, or null for a plain picture.</summary>
    public Template? uiFabDigit;

    readonly List<DigitDTO> digits = [];
    DigitSprites sprites = new([], []);
    UiDigitsShadow? shadow;

    protected override void Created()
    {
        sprites = new(digits_sprite, special_digits_sprite);
        shadow = Get<UiDigitsShadow>();
    }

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
            width = 29;
        Object.Size = new(width, height);
        // The row starts at the left edge of the object, wherever its pivot is.
        foreach (var (_, rt) in digits)
            rt.Position += Object.Corner + new Vector2(0, height / 2);
        shadow?.UpdateShadow(text, digits);
    }

    float HeightOf(char character) =>
        char.IsAsciiDigit(character)
            ? digits_padding[character - '0'].Y
            : special_digits_padding.Find(entry => entry.id[0] == character)?.padding.Y ?? 0;

    /// <summary>
    /// Tints all characters that exist so far. If a later text is longer, its additional characters aren't tinted.
    /// </summary>
    public void SetColor(Color c) => digits.ForEach(digit => digit.image.Tint = c);
}
