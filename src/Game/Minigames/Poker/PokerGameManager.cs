namespace Kettlorum.Game.Minigames;

/// <summary>
/// The rules of the game with the snowman. Chips buy two hands of cards in one step. Then the player swaps what he likes, the snowman does the same, and whatever
/// comes of it is the player's in the same step. <see cref="PokerGameWindow"/> shows it.
/// </summary>
public sealed class PokerGameManager : OnePerGame<PokerGameManager>
{
    const int Cards = 5;

    readonly Saved<PokerRound> round = new("poker_round", new());

    internal PokerTable Table { get; } = PokerTable.Read();

    /// <summary>How a game ended.</summary>
    /// <param name="Player">His last cards, by the places where they lie.</param>
    /// <param name="Bot">The snowman's.</param>
    /// <param name="Outcome">More than 0 when the player has won, 0 for a tie.</param>
    /// <param name="Won">Given, and still to be shown: what was in the stocking, or the chips after a tie. Null when the snowman has won.</param>
    public sealed record Showdown(
        IReadOnlyList<PokerCard_Prob> Player,
        IReadOnlyList<PokerCard_Prob> Bot,
        int Outcome,
        PopupClaimPrizeDTO? Won
    );

    /// <summary>The guide leads through the next game: its cards are known, and the player wins.</summary>
    public bool IsTutoActive { get; set; }

    public PokerRound Round => round.Value;

    public IReadOnlyList<PokerCard_Prob> PlayerHand => [.. Round.Player.Select(Table.Card)];
    public IReadOnlyList<PokerCard_Prob> BotHand => [.. Round.Bot.Select(Table.Card)];

    public CurrencySTO PriceOf(int pack) =>
        new(MiniGameManager.instance.GetMiniGame(MiniGame.PokerGameXmas)!.currency_miniGame, Table.Packs[pack].Price);

    /// <summary>Deals for a stocking. To be saved together with what it has cost.</summary>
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

    /// <summary>One more stocking like the one on the table. To be saved together with what it has cost.</summary>
    public void Double() => round.Change(static round => round.Stakes++);

    /// <summary>Half of what he has paid for this game, which whoever leaves it gets back.</summary>
    internal CurrencySTO Half
    {
        get
        {
            var paid = Paid(Round.Pack, Round.Stakes);
            return paid with { value = MathF.Floor(paid.value / 2) };
        }
    }

    /// <summary>The player would rather not see more of it. Half of his chips are his again, and still to be shown.</summary>
    public PopupClaimPrizeDTO Leave()
    {
        var half = Half;
        round.Value = new();
        MiniGameManager.instance.EndMiniGamePlay();
        var back = new PopupClaimPrizeDTO { Prizes = [.. Prize.Of(half)] };
        back.Give();
        return back;
    }

    /// <summary>Lets both swap their cards once, which ends the game.</summary>
    /// <param name="held">The places of the cards that the player keeps.</param>
    public Showdown Draw(IReadOnlySet<int> held)
    {
        var pack = Round.Pack;
        var stakes = Round.Stakes;
        var isTuto = Round.IsTuto;
        var player = Swap(Round.Player, held, Round.Bot, isPlayer: true);
        var bot = Swap(Round.Bot, PokerCroupier.DetectSelectCardsBot(BotHand).ToHashSet(), player, isPlayer: false);
        PokerCard_Prob[] mine = [.. player.Select(Table.Card)],
            his = [.. bot.Select(Table.Card)];
        var outcome = PokerCroupier.Compare(mine, his, Table.Plays);
        var won =
            outcome > 0 ? Stocking(pack, stakes, isTuto)
            : outcome == 0 ? new() { Prizes = [.. Prize.Of(Paid(pack, stakes))] }
            : null;
        round.Value = new();
        MiniGameManager.instance.EndMiniGamePlay();
        won?.Give();
        SaveManager.instance.Save(saveCloud: false, "poker");
        if (!isTuto)
            TrackingAnalManager.Instance.RegisterEventMatch($"{Math.Sign(outcome)}");
        return new(mine, his, outcome, won);
    }

    List<string> Swap(List<string> hand, IReadOnlySet<int> held, IEnumerable<string> others, bool isPlayer)
    {
        var stack = new PokerStack(Table, hand.Where((_, i) => held.Contains(i)).Concat(others));
        var known = new Queue<string>(Round.IsTuto ? (isPlayer ? Table.CardsPTuto : Table.CardsBTuto)[Cards..] : []);
        return
        [
            .. hand.Select(
                (card, i) =>
                    held.Contains(i) ? card
                    : known.TryDequeue(out var next) ? next
                    : stack.GiftMeCard(isPlayer)
            ),
        ];
    }

    CurrencySTO Paid(int pack, int stakes)
    {
        var price = PriceOf(pack);
        return price with { value = price.value * stakes, tag = TrackingAnalManager.SOURCE_EVENT };
    }

    PopupClaimPrizeDTO Stocking(int pack, int stakes, bool isTuto)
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
            ComesIn = PrizeChest.Stocking(pack),
            Prizes = [.. prizes.SelectMany(prize => GamePrizes.Of(prize.Type, prize.Value, tag))],
        };
    }
}
