namespace Kettlorum.Game.Day;

/// <summary>
/// Builds the numbers of the HUD. Each character is a picture of its own. The outlines are a second row,
/// behind all characters.
/// </summary>
static class HudDigits
{
    const string Digits10 = "0123456789";
    const string Specials = ":/X?∞+,.\u00A0";

    /// <summary>How far the outline and its shadow stick out, as a fraction of the letter size.</summary>
    const float Margin = .2f;

    internal static UiDigits Digits(
        this SceneObject parent,
        float size,
        float x,
        float y = 0,
        float align = .5f,
        Lettering? lettering = null,
        Color? tint = null
    )
    {
        var row = parent.AddChild("digits");
        row.Position = new(x, y);
        row.Pivot = new(align, .5f);
        lettering ??= Lettering.Display;
        var face = tint ?? Color.White;
        var edge = Palette.Plum;
        var room = MathF.Ceiling(size * Margin);
        if (lettering == Lettering.Display)
            row.Add(
                new UiDigitsShadow
                {
                    digits_sprite = Draw(Digits10, Color.Clear, edge),
                    special_digits_sprite = DrawSpecials(Color.Clear, edge),
                }
            );
        return row.Add(
            new UiDigits
            {
                digits_sprite = Draw(Digits10, face, Color.Clear),
                special_digits_sprite = DrawSpecials(face, Color.Clear),
                padding = new(-2 * room, 0),
            }
        );

        Picture[] Draw(string characters, Color face, Color edge) =>
            [
                .. characters.Select(character =>
                    new Label
                    {
                        Text = $"{character}",
                        Lettering = lettering,
                        LetterSize = size,
                        Tint = face,
                        OutlineColour = edge,
                    }.ToPicture(room, new(400))
                ),
            ];

        List<UiDigits.SpecialDigitSpriteDTO> DrawSpecials(Color face, Color edge) =>
            [
                .. Specials.Zip(
                    Draw(Specials, face, edge),
                    static (character, sprite) => new UiDigits.SpecialDigitSpriteDTO($"{character}", sprite)
                ),
            ];
    }
}
