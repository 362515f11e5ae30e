namespace Kettlorum.Tests.Online;

public class DuelLessonTests
{
    static GuideManager Guides => GuideManager.instance;

    /// <summary>Enters the duel lobby, where the lesson begins.</summary>
    static TestGame OpenLobby(GuideManager.GuideId lesson)
    {
        var saved = SavedInDiner(36);
        saved.Set($"0__guide_{lesson}", 1);
        saved.Set("0__Tickets", 0f);
        var game = new TestGame(saved);
        game.EnterCafe(StageId.Usa);
        LoginController.ManualLogin(static _ =>
            LoginController.ManualAuth(
                static (_, _) =>
                    VS_SaveSystem.instance.LoadWinners(
                        "Usa",
                        static (_, _) => GameManager.instance.GotoScene("BattleModeBrief")
                    )
            )
        );
        game.PlayUntil(static () => IsIn("BattleModeBrief"), what: "the lobby");
        return game;
    }

    /// <summary>
    /// Each step highlights one thing, and pressing it leads on. The lessons explain the two ways to pay, the shop and
    /// the kitchen lift. An empty name stands for a press anywhere.
    /// </summary>
    [Theory]
    [InlineData(GuideManager.GuideId.BmBrief_P1, "", "hole 1", "", "hole 2")]
    [InlineData(GuideManager.GuideId.BmBrief_P2, "", "hole 1")]
    [InlineData(GuideManager.GuideId.BmBrief_P3, "hole 0", "hole 1", "hole 2")]
    public void Each_visit_to_the_duel_tent_teaches_one_thing_and_highlights_what_to_press(
        GuideManager.GuideId lesson,
        params string[] buttons
    )
    {
        using var game = OpenLobby(lesson);
        foreach (var button in buttons)
        {
            Assert.Equal(lesson, Guides.CurrentGuide());
            game.Play(4.5f);
            if (button == "")
            {
                game.Tap(default(Vector2));
                continue;
            }
            var holes = Guides.Darkness.Holes.Where(static hole => hole.Size.X * hole.Scale > 40).ToList();
            Assert.True(
                holes.Count == 1 && holes[0].Over!.Name == button,
                string.Join(
                    " | ",
                    Guides.Darkness.Holes.Select(static hole =>
                        $"{hole.Over?.Name} {hole.Size} {hole.Scale} {hole.Over?.WorldPosition}"
                    )
                )
            );
            game.Tap(button);
        }
        game.Play(2);
        Assert.Null(Guides.CurrentGuide());
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Leaving_the_first_lesson_shows_a_place_for_power_ups_that_is_not_empty()
    {
        using var game = OpenLobby(GuideManager.GuideId.BmBrief_P1);
        game.PlayUntil(() => game.CanTap("leave"), what: "the lesson");
        game.Tap("leave");
        // Presents for players who have no tickets, and only one of a power-up.
        Assert.Equal((5, 3), (Owned(CurrencyId.Tickets), PowerUpManager.instance.GetPowerUp("fast_forward")!.Stock));
        Assert.True(game.CanTap("slot-0"));
        var shown = PowerUpSelectionMenu.instance.slots[0].Power;
        Assert.NotNull(shown);
        Assert.Equal(shown.id, PowerUpManager.instance.GetSelectionValues()[0]); // The duel begins with what is shown.
    }
}
