namespace Kettlorum.Game.Minigames;

/// <summary>
/// The open toy box: guests on the left, the board in the middle, and hearts, prizes and the pot on the right. This
/// class also sells the pot's products, and blocks input on the board while something covers it.
/// </summary>
public sealed partial class MergeMiniGameWindow : MiniGameWindows
{
    const string Item = "generate";
    const string ShopItem = "merge-game-play-buy";
    const float EndAfter = 1.5f;
    const float FullSeconds = 2.5f;

    public static MergeMiniGameWindow instance => InScene<MergeMiniGameWindow>.Needed;

    internal static MergeMiniGameWindow? Current => InScene<MergeMiniGameWindow>.One;

    /// <summary>The bar with hearts and prizes.</summary>
    public MergeGameProgressBar progressBar { get; private set; } = null!;

    /// <summary>The pot, from which the player buys products.</summary>
    public GeneratorStatic GeneratorStatic { get; private set; } = null!;

    /// <summary>The label with the price of a tap on the pot.</summary>
    Label tokenTxt = null!;

    /// <summary>The pot's message that the board is full.</summary>
    SceneObject full = null!;

    /// <summary>True once all prizes are won. After that, the player can only leave.</summary>
    bool isOver;

    /// <summary>
    /// True while a prize is being shown. Until the player has taken it, they can't serve guests, buy anything or read
    /// explanations.
    /// </summary>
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

    /// <summary>
    /// True while products can be moved and merged, which is also possible while a prize is being shown.
    /// </summary>
    internal bool CanMoveToys => !ClickBlocket;

    internal void Block(bool isBlocked) => ClickBlocket = isBlocked;

    protected override void Started()
    {
        progressBar.Init();
        if (MiniGameManager.instance.isMinigameEnd())
            ShowGameEnd();
    }

    /// <summary>
    /// Sells the player a product from the pot. If they don't have enough tokens, offers them some for gems. Returns
    /// false if nothing was sold.
    /// </summary>
    /// <param name="give">Puts the product on the board.</param>
    internal bool CanAfford(Action give) =>
        Checkout.Sell(
            Item,
            TrackingAnalManager.SINK_EVENT,
            new Price(MiniGameManager.instance.GetMiniGamePrice(), tokenTxt)
            {
                IsSilent = true,
                CannotAfford = OfferTokens,
            },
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

    /// <summary>Called when the player has taken the last prize.</summary>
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

    /// <summary>Shows for a moment that the board is full, so the pot can't give anything.</summary>
    internal void ShowFullMessage()
    {
        full.Active = true;
        CancelCalls(nameof(HideFullMessage));
        After(FullSeconds, HideFullMessage);
    }

    void HideFullMessage() => full.Active = false;
}
