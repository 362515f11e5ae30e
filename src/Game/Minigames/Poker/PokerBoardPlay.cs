namespace Kettlorum.Game.Minigames;

/// <summary>
/// Lists all kinds of hands and all card symbols, with the strongest on top. At the end of a game, the winning hand and
/// its symbol blink.
/// </summary>
sealed class PokerBoardPlay : Component
{
    const float flicker_time = .3f;
    const float Top = 165;
    const float RowHeight = 54;

    readonly Dictionary<PokerPlay, SceneObject> plays_dict = [];
    readonly Dictionary<string, SceneObject> cards_dict = [];
    SceneObject[] shining = [];

    protected override void Created()
    {
        var table = PokerGameManager.instance.Table;
        // These are two separate lists, each from the strongest down. A hand and the symbol beside it aren't related.
        Object.Nine("row", 128, 396, -30);
        Object.Nine("row", 58, 396, 69);
        foreach (var (i, play) in table.Plays.Index())
            plays_dict.Add(
                play.play_id,
                Object.Art($"poker/hand-{play.Picture}", width: 108, at: new(-30, Top - i * RowHeight))
            );
        foreach (var (i, card) in table.Cards.Index())
            cards_dict.Add(
                card.CARD_ID,
                Object.Art($"poker/{card.CARD_ID}", width: 42, at: new(69, Top - i * RowHeight))
            );
    }

    /// <param name="play_id">The hand that has won.</param>
    /// <param name="strongest">The symbol that most of its cards show.</param>
    internal void AnimPlay(PokerPlay play_id, PokerCard_Prob strongest)
    {
        shining = [plays_dict[play_id], cards_dict[strongest.CARD_ID]];
        Every(flicker_time, Blink);
    }

    void Blink() => Show(!shining[0].Active);

    void Show(bool isOn)
    {
        foreach (var sign in shining)
            sign.Active = isOn;
    }

    internal void CancelAnimPlays()
    {
        CancelCalls();
        Show(true);
    }
}
