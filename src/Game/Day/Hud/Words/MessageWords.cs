namespace Kettlorum.Game.Day;

/// <summary>What the level's short messages say, and how large.</summary>
static class MessageWords
{
    /// <summary>How wide words may be: as the signs have room for, and as the screen.</summary>
    const float Sign = 232;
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
                        MostWidth = room,
                        Shrinks = true,
                    }
                )
        );
}
