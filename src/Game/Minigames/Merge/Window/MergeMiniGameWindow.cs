namespace Kettlorum.Game.Minigames;

/// <summary>
/// The toy box with both doors open: guests on the left, the board in the middle, hearts, prizes and the pot on the right. It sells what the pot brings, and
/// keeps the player's hand off the board while something is on its way that he should see.
/// </summary>
public sealed partial class MergeMiniGameWindow : MiniGameWindows
{
    const string Item = "generate";
    const string ShopItem = "merge-game-play-buy";
    const float EndAfter = 1.5f;
    const float FullSeconds = 2.5f;

    public static MergeMiniGameWindow instance => InScene<MergeMiniGameWindow>.Needed;

    internal static MergeMiniGameWindow? Current => InScene<MergeMiniGameWindow>.One;

    /// <summary>Hearts and prizes.</summary>
    public MergeGameProgressBar progressBar { get; private set; } = null!;

    /// <summary>The pot.</summary>
    public GeneratorStatic GeneratorStatic { get; private set; } = null!;

    /// <summary>What a tap costs.</summary>
    Label tokenTxt = null!;

    /// <summary>What the pot says when there is no room.</summary>
    SceneObject full = null!;

    /// <summary>All is won, and there is only the way out.</summary>
    bool isOver;

    /// <summary>A prize is on its way. Until the player has it, nothing else is served, sold or explained.</summary>
    internal bool IsPrizeComing
    {
        private get;
        set
        {
            field = value;
            foreach (var guest in MergeOrderAttentManager.instance.slots)
                guest.LetServe(!value);
        }
    }

    public override bool CanScape => CanClick() || isOver;

    public bool CanClick() => !ClickBlocket && !IsPrizeComing;

    /// <summary>Toys are moved and merged also while a prize comes.</summary>
    internal bool CanMoveToys => !ClickBlocket;

    internal void Block(bool isBlocked) => ClickBlocket = isBlocked;

    protected override void Started()
    {
        progressBar.Init();
        if (MiniGameManager.instance.isMinigameEnd())
            ShowGameEnd();
    }

    /// <summary>Sells one thing out of the pot. Whoever has no tokens may get some for gems.</summary>
    /// <param name="give">Puts it on the board.</param>
    internal bool CanAfford(Action give) =>
        Till.Sell(
            Item,
            TrackingAnalManager.SINK_EVENT,
            new Price(MiniGameManager.instance.GetMiniGamePrice(), tokenTxt) { IsSilent = true, TooDear = OfferTokens },
            () =>
            {
                give();
                MiniGameManager.instance.EndMiniGamePlay();
            }
        );

    void OfferTokens()
    {
        Block(true);
        PopupManager.instance.ShowPopup(
            PopupId.PopupExchangeGems,
            root =>
            {
                if (root?.Get<PopupExchangeBuy>() is not { } popup)
                {
                    Block(false);
                    return;
                }
                popup.SetDataPackages(
                    MergeGameManager.instance.ExchangePacks,
                    "merge_exchange_title",
                    "merge_exchange_desc",
                    ShopItem
                );
                popup.OnCloseEvent += () => Block(false);
            }
        );
    }

    public void OnClick(string id)
    {
        if (MergeGameManager.instance.TutoActionActive || !CanClick())
            return;
        switch (id)
        {
            case "close":
                popup_minigame.OnClick(id);
                break;
            case "show_game_rules":
                SoundManager.instance.PlayFx("ui-click");
                ShowRules();
                break;
        }
    }

    /// <summary>The last prize is won, and taken.</summary>
    public void EndGame()
    {
        ShowGameEnd();
        MiniGameHall.instance?.UpdateUI();
    }

    void ShowGameEnd()
    {
        Block(isOver = true);
        AfterReal(EndAfter, ShowEnd);
    }

    /// <summary>The pot has something, and nowhere to put it.</summary>
    internal void SayFull()
    {
        full.Active = true;
        CancelCalls(nameof(Hush));
        After(FullSeconds, Hush);
    }

    void Hush() => full.Active = false;
}
