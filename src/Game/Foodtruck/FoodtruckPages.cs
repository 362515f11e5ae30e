namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// Screenshots for the developers' picture book: the food truck's road and its race, at the beginning, in the middle
/// and at the end of a tour.
/// </summary>
sealed class FoodtruckPages : Pages
{
    public FoodtruckPages()
    {
        Page("truck-road", static () => TestTruck.Drive(day: 12), seconds: 5);
        Page("truck-road-new", static () => TestTruck.Drive(day: 1, tickets: 0), seconds: 6);
        Page("truck-road-end", static () => TestTruck.Drive(day: 29, tickets: 2), seconds: 5);
        Page("truck-brief", static () => TestTruck.Drive(day: 12), seconds: 5, Tap(1.5f, "play-day"));
        foreach (
            var (name, id) in (ReadOnlySpan<(string, PopupId)>)
                [
                    ("truck-rules-road", PopupId.RulesNormalFoodtruck),
                    ("truck-rules-race", PopupId.RulesRoadFoodtruck),
                    ("truck-energy", PopupId.EnergyPacksFoodtruck),
                    ("truck-trophies", PopupId.FoodtruckTrophyRoom),
                    ("truck-winners", PopupId.WinnersFoodtruck),
                ]
        )
        {
            Page(
                name,
                static () => TestTruck.Drive(day: 12),
                seconds: 5,
                game =>
                {
                    PopupManager.instance.ShowPopup(id);
                    game.Play(3);
                }
            );
        }
        Page("truck-tickets", static () => TestTruck.Drive(day: 1, tickets: 0), seconds: 6, Tap(3, "open-road"));
        Page("truck-road-driven", static () => TestTruck.Drive(day: 31), seconds: StartSeconds, Tap(8, "reset-road"));
        Page(
            "truck-tour-end",
            static () => TestTruck.Drive(day: 12),
            seconds: StartSeconds,
            static game =>
            {
                ((ManualClock)Clock.Source).Advance(TimeSpan.FromDays(40));
                PopupManager.instance.ShowPopup<PopupEndEventFoodtruck>(
                    PopupId.EndEventFoodtruck,
                    static popup => popup.SetData(isEndEvent: true)
                );
                game.Play(8);
            }
        );
        Page("truck-race", static () => TestTruck.Drive(day: 12), seconds: 5, Tap(7, "race"));
        Page(
            "truck-day",
            static () => TestTruck.Cook(day: 12),
            play: static game =>
            {
                game.AwaitDay();
                game.Play(26);
            }
        );
        Page("truck-day-completed", static () => TestTruck.Cook(day: 15), play: static game => End(game, 850));
        Page("truck-day-failed", static () => TestTruck.Cook(day: 12), play: static game => End(game, 212));
        Page(
            "truck-gift",
            static () => TestTruck.Cook(day: 6),
            play: static game =>
            {
                game.PlayUntil(static () => HudManager.Current?.IsGiftShowing() == true, what: "a gift");
                game.Play(5);
            }
        );
    }

    static void End(TestGame game, int money)
    {
        game.AwaitDay();
        game.Play(12);
        var day = (GameLogic)GenericLogic.instance;
        day.logicPlayers[0].best_combo = 9;
        day.logicPlayers[0].CollectOther(money);
        day.GameStop("timeout");
        game.Play(12);
    }
}
