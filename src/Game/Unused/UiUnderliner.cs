namespace Kettlorum.Game.Unused;

/// <summary>Underlines another label with a row of underscores of the same length.</summary>
public sealed class UiUnderliner : Component
{
    const float WidthOfDash = 14;

    public required Label txt_to_underline;

    string? text;

    protected override void Step()
    {
        if (txt_to_underline.Text == text)
            return;
        text = txt_to_underline.Text;
        Object.GetRequired<Label>().Text = new(
            '_',
            text.Length == 0
                ? 0
                : (int)MathF.Ceiling(StringUtils.CalculateLengthOfMessage(txt_to_underline) / WidthOfDash)
        );
    }
}
