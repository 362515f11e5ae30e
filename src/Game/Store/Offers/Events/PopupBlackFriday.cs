namespace Kettlorum.Game;

/// <summary>Today's dark pot on a blackboard, below the seven cups of the week. When it is empty, the board tells when the next one boils.</summary>
public sealed class PopupBlackFriday : PopupOffer
{
    const float CupEvery = 94;

    BlackFridayOfferDTO? offer;
    int day;
    TimeSign? txt_time;

    static BlackFridayManager Week => BlackFridayManager.instance;

    protected override void Fill()
    {
        Week.UpdateDateObserved();
        offer = Week.GetCurrentOffer(out day);
        var panel = Object.Popup(920, 484, new(0, -25));
        panel.Piece("board", 0, 0, board =>
        {
            board.Picture("interface/store/blackboard", 900, 0, 14);
            board.Display("offer_blackweek_title", 36, 0, 172);
            for (var i = 0; i < Week.Collected.Count; i++) Cup(board, i);
            if (offer is { } pot) Pot(board, pot);
            else Empty(board);
        }).At(0, 0);
        // Over the board, which covers the paper.
        panel.Close(() => OnClick("close")).Foot(Foot);
    }

    void Foot(Box foot)
    {
        if (offer is null) foot.Push().Button("till_all_right", () => OnClick("close"), Tone.Green, "tick", 68, 236).Named("no").Push();
        else if (PurchaseManager.instance.FindSpecialItem(GameConfig.PID_BFSALE) is { } pot)
            Foot(foot, 236, Price(pot) with { Buy = () => Buy(pot.pid, Week.GetInternalPid(offer.HasSuit), new Parameters().AddInt(BlackFridayManager.param_day, day)) });
    }

    void Cup(SceneObject board, int i)
    {
        var cup = board.Child($"day {i + 1}");
        (cup.Size, cup.Position) = (new(70, 64), new((i - 3) * CupEvery, 106));
        cup.Add(new Sprite("interface/store/day-cup", new Look(Week.Collected[i] ? "done" : i == day ? "today" : "later")));
    }

    void Pot(SceneObject board, BlackFridayOfferDTO pot)
    {
        board.Picture(Pieces.Kit + "halo", 250, -210, -62);
        board.Picture("interface/store/bfsale", 190, -210, -62);
        board.Box().TimeLeft("", width: 150).Keep(out txt_time).At(300, 172);
        foreach (var (i, (icon, text)) in Goods.Of(pot).Index())
        {
            var (x, y) = (-20 + i % 3 * 130, 22 - i / 3 * 62);
            board.Picture(icon, 44, x, y);
            board.Display($"{text}", 22, x + 32, y, align: 0);
        }
        board.Display($"+{Percent(pot.offer)} {new Words("offer_more")}", 18, 110, -118);
    }

    void Empty(SceneObject board)
    {
        board.Picture("interface/store/bfsale", 160, -210, -62).Add<Group>().Opacity = .3f;
        board.Display("blackweek_empty", 26, 110, 4);
        if (Week.ClaimedLastOffer()) return;
        board.Display("bf2021_nextoffer", 18, 110, -36);
        board.Box().TimeLeft("", width: 150).Keep(out txt_time).At(110, -78);
    }

    protected override void OnTick() => txt_time?.Show(LocalizationManager.instance.GetTimeShort(Week.TimeLeftForCurrentOffer()), isLow: false);
}
