namespace Kettlorum.Game.Minigames;

/// <summary>
/// The pages with the rules of a game, each with a picture and a sentence below it. They're on the title page, and the
/// game's info button shows them again.
/// </summary>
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
                viewport =>
                {
                    viewport.Add<ClipGroup>();
                    var strip = viewport.AddChild("strip");
                    pages = viewport.Add(
                        new SwitchScreen
                        {
                            cont_screens = strip,
                            ScreenSize = Width,
                            contentArea = viewport,
                            screens =
                            [
                                .. stall.Rules.Select(
                                    (rule, i) => new SwitchScreen.ScreenDTO($"{i}", Page(strip, i, rule))
                                ),
                            ],
                        }
                    );
                    viewport.Add<Button>().Clicked += () => TurnPage(pages);
                }
            )
            .Dots(stall.Rules.Length)
            .Get(out PageDots dots)
            .At(0, -112);
        pages.dots = dots;
        return pages;
    }

    /// <summary>
    /// Turns to the next page, and from the last one to the first. Does nothing after a swipe, because that has already
    /// turned the page.
    /// </summary>
    static void TurnPage(SwitchScreen pages)
    {
        if (Vector2.Distance(Pointer.Position, Pointer.PressedAt) > Pointer.DragDistance)
            return;
        Pieces.Click();
        pages.GotoSceen($"{(pages.CurrentIndex + 1) % pages.screens.Count}");
    }

    static SceneObject Page(SceneObject strip, int i, (Template Picture, string Text) rule)
    {
        var page = strip.AddChild($"rule {i + 1}");
        page.X = i * Width;
        page.AddChild("picture", rule.Picture, new(0, 32));
        page.Read(new(rule.Text), 22, y: -54).Wrap(440, shrinks: true);
        return page;
    }
}
