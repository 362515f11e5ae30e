namespace Kettlorum.Tests.Minigames.Merge;

/// <summary>Base class for tests of the toy box, a merge game. The player has 24 tokens.</summary>
public abstract class ToyBoxEvening : MapEvening
{
    protected const string UnrelatedOrder = "kettle";

    protected ToyBoxEvening()
    {
        MiniGameManager.instance.TryUnlockMiniGame();
        BalanceManager.instance.AddCurrency(CurrencyId.TokenMiniGame, 24, "test");
    }

    protected static MergeGridManager Board => MergeGridManager.instance;
    protected static MergeGameManager.MergeGameSaveData Saved => MergeGameManager.instance.save_data;
    protected static MergeProductCollection Products => MergeProductManager.instance.GetCollection()!;
    protected static int Tokens => (int)Owned(CurrencyId.TokenMiniGame);

    /// <param name="board">The board, in the notation of <see cref="TestGame.LayBoard"/>.</param>
    /// <param name="orders">What each of the three guests orders.</param>
    protected void Open(string board = "", params string[] orders)
    {
        LayBoard(board, orders.Length > 0 ? orders : [UnrelatedOrder, UnrelatedOrder, UnrelatedOrder]);
        Open(game);
    }

    protected static void Open(TestGame game)
    {
        MiniGameManager.instance.ShowPopup();
        game.Play(1);
        game.Tap("play");
        game.Play(1);
    }

    protected void Close()
    {
        game.Tap("game/close");
        game.PlayUntil(static () => MergeGridManager.Current is null, what: "out of the toy box");
    }

    protected void Drag(int x, int y, int toX, int toY)
    {
        game.Drag(Cell(x, y), Cell(toX, toY));
        game.Play(.3f);
    }

    protected void Serve(int guest)
    {
        game.Tap($"guest {guest}/serve");
        game.PlayUntil(
            () => MergeMiniGameWindow.instance.CanClick() || Sees<PopupClaimPrize>() || game.CanTap("shut the box"),
            what: "a guest who was served"
        );
    }

    /// <summary>Takes the prize, if one was won.</summary>
    protected void Claim()
    {
        game.PlayUntil(
            () => game.CanTap("claim") || MergeMiniGameWindow.instance.CanClick() || game.CanTap("shut the box"),
            what: "a prize"
        );
        if (game.CanTap("claim"))
            game.Tap("claim");
        game.Play(3);
    }

    /// <summary>The lowest rows of the board, in the notation of <see cref="TestGame.LayBoard"/>.</summary>
    protected static string Rows(int count) => string.Join('\n', Enumerable.Range(0, count).Reverse().Select(Row));

    protected static string Row(int y) =>
        string.Join(
            ' ',
            Enumerable
                .Range(0, Board.size_x)
                .Select(x =>
                    Board.GetElement(new(x, y, "", "")) switch
                    {
                        null => ".",
                        GridElementLockedBlock => "#",
                        GridElementLockedLevel padlock => $"{padlock.Level_Unlock}",
                        MergeBubble bubble => $"@bubble/{bubble.Unlock_Element.element_id}",
                        var thing => (thing.IsLocked ? "~" : "") + thing.element_id,
                    }
                )
        );
}
