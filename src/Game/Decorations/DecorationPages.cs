namespace Kettlorum.Game.Decorations;

/// <summary>
/// Screenshots for the developers' picture book: the decoration screen in every cafe at each decoration level, and what
/// can happen on it.
/// </summary>
sealed class DecorationPages : Pages
{
    public DecorationPages()
    {
        foreach (var cafe in CafeTable.All)
            for (var level = 0; level <= DecorationTable.Levels; level++)
            {
                var stage = cafe.Stage;
                var beauty = level;
                Page($"decoration-{stage}-{level}".ToLowerInvariant(), () => Open(stage, beauty), seconds: 1.2f);
            }
        Page("decoration-buy", static () => Open(StageId.Usa, 0), seconds: 1, Tap(1.05f, "tickets"));
        Page("decoration-sweep", static () => Open(StageId.Usa, 0), seconds: 1, Tap(1.7f, "tickets"));
        Page("decoration-last", static () => Open(StageId.Usa, 2, tickets: 50), seconds: 1, Tap(4, "tickets"));
        Page("decoration-tickets", static () => Open(StageId.Usa, 1), seconds: 1, Tap(1.2f, "tickets"));
        Page("decoration-preview", static () => Open(StageId.Usa, 1), seconds: 1, Tap(.5f, "preview"));
    }

    static void Open(StageId stage, int beauty, int tickets = 14)
    {
        var cafe = TestCafe.StartAtDay(stage, 12);
        for (var day = 1; day < 12; day++)
            cafe.SetStarsAtLevel(day, day % 4 == 0 ? 2 : 3);
        foreach (var spot in SpotManager.instance.GetItems(stage))
            spot.SetLevel(2, stage);
        foreach (var dish in ProductManager.instance.GetItems(stage))
            dish.SetLevel(1, stage);
        SpotManager.instance.GetItem(cafe.beauty_id)!.SetLevel(beauty, stage);
        cafe.UpdateBeauty();
        BalanceManager.instance.AddCurrency(CurrencyId.TicketsDecos, tickets, "", update: true, "");
        BalanceManager.instance.AddCurrency(CurrencyId.Gems, 36, "", update: true, "");
        HudBalanceMesh.instance.Init();
        GuideManager.instance.HideGuide(GuideManager.GuideId.Decos_P2);
        DayKind.Today = DayKind.Of(ScreenGameLoader.Destination.Decoration);
        Scenes.Load("Decoration");
    }
}
