namespace Kettlorum.Game.Day;

/// <summary>
/// A second row of pictures behind a <see cref="UiDigits"/>, for outlines or a glow. Each picture is
/// centred on its character.
/// </summary>
public sealed class UiDigitsShadow : Component
{
    /// <inheritdoc cref="UiDigits.digits_sprite"/>
    public Picture[] digits_sprite = [];

    public List<UiDigits.SpecialDigitSpriteDTO> special_digits_sprite = [];

    /// <inheritdoc cref="UiDigits.uiFabDigit"/>
    public Template? uiFabDigit;

    readonly List<UiDigits.DigitDTO> digits = [];
    DigitSprites sprites = new([], []);
    SceneObject content = null!;

    protected override void Created()
    {
        sprites = new(digits_sprite, special_digits_sprite);
        content = Object.AddChild("cont-shadow");
        content.SiblingIndex = 0;
    }

    public void UpdateShadow(string text, IReadOnlyList<UiDigits.DigitDTO> og_digits)
    {
        while (digits.Count < text.Length)
            digits.Add(DigitSprites.Make(content, uiFabDigit, digits.Count, new(.5f)));
        for (var i = 0; i < digits.Count; i++)
        {
            var (image, rt) = digits[i];
            rt.Active = i < text.Length;
            if (!rt.Active)
                continue;
            sprites.Show(image, text[i]);
            var main = og_digits[i].rt;
            rt.WorldPosition = main.ToWorld(main.Corner + main.Size / 2);
        }
    }

    public void SetColor(Color c) => digits.ForEach(digit => digit.image.Tint = c);
}
