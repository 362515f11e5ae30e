namespace Kettlorum.Game.Minigames;

/// <summary>The rules of a game on some pages: a picture, and a sentence below it. They are on the title page, and behind the game's "i".</summary>
static class StallRules
{
    const float Width = 520;

    internal static SwitchScreen Fill(Box panel, Stall stall, float height)
    {
        SwitchScreen pages = null!;
        panel
            .Piece(
                "rules",
                Width,
                height,
                home =>
                {
                    home.Add<ClipGroup>();
                    var strip = home.Child("strip");
                    pages = home.Add(
                        new SwitchScreen
                        {
                            cont_screens = strip,
                            ScreenSize = Width,
                            contentArea = home,
                            screens =
                            [
                                .. stall.Rules.Select(
                                    (rule, i) => new SwitchScreen.ScreenDTO($"{i}", Page(strip, i, rule))
                                ),
                            ],
                        }
                    );
                    home.Add<Button>().Clicked += () => LeafOn(pages);
                }
            )
            .Dots(stall.Rules.Length)
            .Keep(out PageDots dots)
            .At(0, -112);
        pages.dots = dots;
        return pages;
    }

    /// <summary>After the last comes the first. A swipe has turned the page already.</summary>
    static void LeafOn(SwitchScreen pages)
    {
        if (Vector2.Distance(Pointer.Position, Pointer.PressedAt) > Pointer.DragDistance)
            return;
        Pieces.Click();
        pages.GotoSceen($"{(pages.CurrentIndex + 1) % pages.screens.Count}");
    }

    static SceneObject Page(SceneObject strip, int i, (Template Picture, string Text) rule)
    {
        var page = strip.Child($"rule {i + 1}");
        page.X = i * Width;
        page.Child("picture", rule.Picture, new(0, 32));
        page.Read(new(rule.Text), 22, y: -54).Wrap(440, shrinks: true);
        return page;
    }
}
