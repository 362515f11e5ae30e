namespace Kettlorum.Game;

/// <summary>What the level's short messages say, and how large.</summary>
static class MessageWords
{
    internal static BitmapFactory.BitmapDTO[] All() =>
    [
        Word("ready", 54), Word("go", 64), Word("complete", 58), Word("bad", 58), Word("take-order", 40), Word("level-bonus", 50),
        Word("you-have-a-gift", 46), Word("new-recipe", 46), Word("new-recipe-ftr", 46),
    ];

    static BitmapFactory.BitmapDTO Word(string name, float size) => new(name, root =>
        root.Add(new Label
        {
            Text = LocalizationManager.instance.GetText($"hud_{name.Replace('-', '_')}"), Lettering = Lettering.Display, LetterSize = size, Dances = true,
        }));
}
