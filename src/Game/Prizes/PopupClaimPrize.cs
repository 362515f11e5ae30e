namespace Kettlorum.Game.Prizes;

/// <summary>
/// Shows what the player has won: a chest drops in, hops and throws out a card for each prize. Pressing anywhere skips
/// the animation. When the player takes the cards, money flies to the balance bars, and the next popup of the chain
/// opens.
/// </summary>
/// <remarks>To open this popup, call <see cref="CreateSequence"/>.</remarks>
public partial class PopupClaimPrize : UiPopup, IPopupClaimCallback
{
    /// <summary>The kinds of chest, as indices into <see cref="PrizeChest.Chests"/>.</summary>
    public static class ChestType
    {
        public const int Bronze = 0;
        public const int Silver = 1;
        public const int Gold = 2;
        public const int Other = 3;

        /// <summary>A paper bag from the corner shop, instead of a chest.</summary>
        public const int PaperBag = 4;
    }

    protected const string claim = "claim";

    string temp_click_id = "";

    /// <summary>The prizes that the next popup will show, or null if this popup is the last.</summary>
    PopupClaimPrizeDTO? nextPackage;

    /// <summary>Makes the back key take the prizes, and keeps the popup behind this one visible.</summary>
    public PopupClaimPrize()
    {
        exit_id = claim;
        Register = false;
    }

    public Action? onClaim { get; set; }

    /// <summary>True if taking the prizes also saves to the cloud.</summary>
    protected bool SavesOnCloud { get; set; } = true;

    /// <inheritdoc cref="PopupClaimPrizeDTO.Show"/>
    /// <param name="package">Everything that the player has won.</param>
    public static void CreateSequence(
        PopupClaimPrizeDTO package,
        Action<IPopupClaimCallback?>? onPopupShowing = null,
        bool save_on_cloud = true
    ) => package.Show(onPopupShowing ?? (static _ => { }), save_on_cloud);

    /// <inheritdoc cref="PopupClaimPrizeDTO.Show"/>
    /// <param name="package">Everything that the player has won.</param>
    /// <param name="onClaim">
    /// Called when the player has taken everything, or immediately if there is nothing to take.
    /// </param>
    public static void CreateSequence(PopupClaimPrizeDTO package, Action onClaim, bool save_on_cloud = true) =>
        CreateSequence(
            package,
            popup =>
            {
                if (popup is null)
                    onClaim();
                else
                    popup.onClaim += onClaim;
            },
            save_on_cloud
        );

    public void SetNext(PopupClaimPrizeDTO? nextPackage)
    {
        if (nextPackage is null)
            return;
        this.nextPackage = nextPackage;
        LocalizationManager.instance.LocalizeText(txt_claim, "btn_more");
    }

    protected override void Started()
    {
        base.Started();
        // A popup with an opacity of 0 doesn't block input. This one must block it from its first frame on: if the
        // player started another purchase now, its goods would have to wait for the next map.
        Object.GetRequired<FadeGroup>().Opacity = .001f;
        Enter();
    }

    public override void OnClick(string id)
    {
        temp_click_id = id;
        if (id == claim)
            Claim();
    }

    void Claim()
    {
        foreach (var card in prizes)
            card.Prize.OnTaken(card.Object);
        SaveManager.instance.Save(SavesOnCloud, "claim-prize");
        SoundManager.instance.PlayFx("coin-cash");
        Exit();
    }

    // Doesn't call the base method, which would enable the buttons as soon as the popup has opened. Here, that happens
    // when all cards are in place.
    protected override void OnStateEnter(string name)
    {
        PopupManager.instance.TellState(id, name);
        switch (name)
        {
            case ENTERING:
                PopupManager.instance.InitRegisterPopup(this);
                cg.Interactable = false;
                break;
            case ENTERED:
                OpenChest();
                break;
            case EXITING:
                cg.Interactable = false;
                ShowNextOrFinish();
                break;
            case EXITED:
                PopupManager.instance.EndRegisterPopup(this);
                ByeBye();
                break;
        }
    }

    void ShowNextOrFinish()
    {
        if (temp_click_id == claim)
            RaiseUnlockEvents();
        if (temp_click_id == claim && nextPackage is { } next)
        {
            nextPackage = null;
            next.ShowAfter(this, SavesOnCloud);
        }
        else
            onClaim?.Invoke();
    }

    /// <summary>
    /// Raises an event for each kind of thing that was added to the wardrobe, so that the shops check again what the
    /// player owns.
    /// </summary>
    void RaiseUnlockEvents()
    {
        foreach (
            var id in prizes.Select(static card => (card.Prize as WardrobePrize)?.TrackerId).OfType<string>().Distinct()
        )
            TrackerEventManager.ExcecuteEvent(id, TrackerEventManager.UNLOCK_STATE);
    }
}
