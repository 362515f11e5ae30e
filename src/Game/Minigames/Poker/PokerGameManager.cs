namespace Kettlorum.Game.Minigames;

/// <summary>
/// The rules of the card game against the snowman. The player pays chips for a hand of cards. Then both players can
/// swap some of their cards once, which ends the game. The player gets their prizes at that moment.
/// <see cref="PokerGameWindow"/> shows the game.
/// </summary>
public sealed class PokerGameManager : OnePerGame<PokerGameManager>
{
    const int Cards = 5;

    readonly Saved<PokerRound> round = new("poker_round", new());

    internal PokerTable Table { get; } = PokerTable.Read();

    /// <summary>The result of a game.</summary>
    /// <param name="Player">The player's final cards, in the order in which they lie on the table.</param>
    /// <param name="Bot">The snowman's final cards, in the order in which they lie on the table.</param>
    /// <param name="Outcome">More than 0 if the player has won, less than 0 if the snowman has, 0 for a tie.</param>
    /// <param name="Won">
    /// The prizes in the stocking, or after a tie the chips that the player gets back. They have already been given,
    /// but still have to be shown. Null if the snowman has won.
    /// </param>
    public sealed record Showdown(
        IReadOnlyList<PokerCard_Prob> Player,
        IReadOnlyList<PokerCard_Prob> Bot,
        int Outcome,
        PopupClaimPrizeDTO? Won
    );

    /// <summary>True if the next game is part of a guide. Its cards are fixed, so that the player wins.</summary>
    public bool IsTutoActive { get; set; }

    public PokerRound Round => round.Value;

    public IReadOnlyList<PokerCard_Prob> PlayerHand => [.. Round.Player.Select(Table.Card)];
    public IReadOnlyList<PokerCard_Prob> BotHand => [.. Round.Bot.Select(Table.Card)];

    public CurrencySTO PriceOf(int pack) =>
        new(MiniGameManager.instance.GetMiniGame(MiniGame.PokerGameXmas)!.currency_miniGame, Table.Packs[pack].Price);

    /// <summary>
    /// Starts a game for a stocking with prizes, and deals the cards. Must happen in the same frame as the payment, so
    /// that both are saved together.
    /// </summary>
    public void Deal(int pack)
    {
        var stack = new PokerStack(Table, []);
        round.Value = new()
        {
            Pack = pack,
            IsTuto = IsTutoActive,
            Bot =
            [
                .. Enumerable
                    .Range(0, Cards)
                    .Select(i => IsTutoActive ? Table.CardsBTuto[i] : stack.GiftMeCard(ImPlayer: false)),
            ],
            Player =
            [
                .. Enumerable
                    .Range(0, Cards)
                    .Select(i => IsTutoActive ? Table.CardsPTuto[i] : stack.GiftMeCard(ImPlayer: true)),
            ],
        };
        IsTutoActive = false;
    }

    /// <summary>
    /// Adds another stocking of the same kind to the stake. Must happen in the same frame as the payment, so that both
    /// are saved together.
    /// </summary>
    public void Double() => round.Change(static round => round.Stakes++);

    /// <summary>Half of what the player has paid for this game. They get it back if they give up.</summary>
    internal CurrencySTO Half
    {
        get
        {
            var paid = Paid(Round.Pack, Round.Stakes);
            return paid with { value = MathF.Floor(paid.value / 2) };
        }
    }

    /// <summary>
    /// Ends the game because the player gives up. Returns half of their chips, which have already been given back, but
    /// still have to be shown.
    /// </summary>
    public PopupClaimPrizeDTO Fold()
    {
        var half = Half;
        round.Value = new();
        MiniGameManager.instance.EndMiniGamePlay();
        var refund = new PopupClaimPrizeDTO { Prizes = [.. Prize.Of(half)] };
        refund.Give();
        return refund;
    }

    /// <summary>Lets both players swap their cards once, which ends the game.</summary>
    /// <param name="kept">The indices of the cards that the player keeps.</param>
    public Showdown Draw(IReadOnlySet<int> kept)
    {
        var pack = Round.Pack;
        var stakes = Round.Stakes;
        var isTuto = Round.IsTuto;
        var player = Swap(Round.Player, kept, Round.Bot, isPlayer: true);
        var bot = Swap(Round.Bot, PokerCroupier.DetectSelectCardsBot(BotHand).ToHashSet(), player, isPlayer: false);
        PokerCard_Prob[] playerCards = [.. player.Select(Table.Card)],
            botCards = [.. bot.Select(Table.Card)];
        var outcome = PokerCroupier.Compare(playerCards, botCards, Table.Plays);
        var won =
            outcome > 0 ? OpenStocking(pack, stakes, isTuto)
            : outcome == 0 ? new() { Prizes = [.. Prize.Of(Paid(pack, stakes))] }
            : null;
        round.Value = new();
        MiniGameManager.instance.EndMiniGamePlay();
        won?.Give();
        SaveManager.instance.Save(saveCloud: false, "poker");
        if (!isTuto)
            TrackingAnalManager.Instance.RegisterEventMatch($"{Math.Sign(outcome)}");
        return new(playerCards, botCards, outcome, won);
    }

    List<string> Swap(List<string> hand, IReadOnlySet<int> kept, IEnumerable<string> otherHand, bool isPlayer)
    {
        var stack = new PokerStack(Table, hand.Where((_, i) => kept.Contains(i)).Concat(otherHand));
        var fixedCards = new Queue<string>(
            Round.IsTuto ? (isPlayer ? Table.CardsPTuto : Table.CardsBTuto)[Cards..] : []
        );
        return
        [
            .. hand.Select(
                (card, i) =>
                    kept.Contains(i) ? card
                    : fixedCards.TryDequeue(out var next) ? next
                    : stack.GiftMeCard(isPlayer)
            ),
        ];
    }

    CurrencySTO Paid(int pack, int stakes)
    {
        var price = PriceOf(pack);
        return price with { value = price.value * stakes, tag = TrackingAnalManager.SOURCE_EVENT };
    }

    PopupClaimPrizeDTO OpenStocking(int pack, int stakes, bool isTuto)
    {
        var prizes = isTuto
            ? Table.TutoReward
            : new WeightedRandomSelector<PokerGameItemDTO>(
                Table.Packs[pack].Prizes,
                static prize => prize.Weight
            ).Select(stakes);
        var tag = isTuto ? TrackingAnalManager.SOURCE_TUTO : TrackingAnalManager.SOURCE_EVENT;
        return new()
        {
            has_minigame_chest = true,
            MinigameChestType = pack,
            Container = PrizeChest.Stocking(pack),
            Prizes = [.. prizes.SelectMany(prize => GamePrizes.Of(prize.Type, prize.Value, tag))],
        };
    }
}
