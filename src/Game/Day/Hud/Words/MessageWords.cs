namespace Kettlorum.Game.Day;

/// <summary>The texts of the short messages in a level, with their letter sizes.</summary>
static class MessageWords
{
    /// <summary>The greatest width of a text that is written on a sign.</summary>
    const float Sign = 232;

    /// <summary>The greatest width of a text without a sign.</summary>
    const float Title = 700;

    internal static BitmapFactory.BitmapDTO[] All() =>
        [
            Word("ready", 50, Sign),
            Word("go", 60, Sign),
            Word("complete", 50, Sign),
            Word("bad", 46, Sign),
            Word("rule-broken", 40, Sign),
            Word("take-order", 40, Title),
            Word("level-bonus", 50, Title),
            Word("bonus-complete", 50, Sign),
            Word("you-have-a-gift", 50, Title),
            Word("new-recipe", 50, Title),
            Word("new-recipe-ftr", 50, Title),
        ];

    static BitmapFactory.BitmapDTO Word(string name, float size, float room) =>
        new(
            name,
            root =>
                root.Add(
                    new Label
                    {
                        Text = LocalizationManager.instance.GetText($"hud_{name.Replace('-', '_')}"),
                        Lettering = Lettering.Display,
                        LetterSize = size,
                        Dances = true,
                        MaxWidth = room,
                        Shrinks = true,
                    }
                )
        );
}
