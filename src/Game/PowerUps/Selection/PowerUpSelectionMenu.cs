namespace Kettlorum.Game.PowerUps;

/// <summary>
/// Lets the player choose the power-ups for a day. There are three places for them. A tap on a place calls the kitchen
/// lift, which brings every kind that isn't in another place. A tap on a locked place shows what it costs to unlock it.
/// </summary>
/// <remarks>
/// Must be the last child on a screen, so that the lift is in front of everything:
/// <c>screen.Child("power-ups").Add(new PowerUpSelectionMenu(place))</c>.
/// </remarks>
/// <param name="place">The object on that screen where the three places are shown.</param>
public sealed partial class PowerUpSelectionMenu(SceneObject place) : OnePerScene<PowerUpSelectionMenu>
{
    public enum State
    {
        Ready,
        Selecting,
        Unlock,
    }

    /// <summary>
    /// Seconds after which the lift closes if the player can't afford something and is offered more gems.
    /// </summary>
    const float LeaveAfter = .3f;

    public string snap_sfx = "ui-next-tab";

    /// <summary>True while the padlock of a place is opening, after the player has paid for the place.</summary>
    bool unlocking_playing;

    /// <summary>The power-ups that the kitchen lift offers, from top to bottom.</summary>
    readonly List<PowerUpSelectionOption> options = [];

    public State state { get; private set; } = State.Ready;

    /// <summary>The buttons for the places, in order.</summary>
    public PowerUpSelectionSlot[] slots { get; private set; } = [];

    /// <summary>The place for which the player is choosing a power-up. Null while the lift is closed.</summary>
    public PowerUpSelectionSlot? Active_slot { get; private set; }

    public IReadOnlyList<PowerUpSelectionOption> Options => options;

    /// <summary>How many power-ups the player gets for the price of one.</summary>
    internal static int BoughtAtOnce => GameConfig.CanDuplicateBoosterBuy() ? 2 : 1;

    /// <summary>
    /// The selected power-up, which is the one at which the lift has stopped. Null while the lift is moving.
    /// </summary>
    PowerUpSelectionOption? Centred => selecting_snapper.GetSelectedItem()?.Get<PowerUpSelectionOption>();

    protected override void Created()
    {
        Object.Add(Anchored.ToAllEdges());
        slots = PowerUpSelectionSlot.Row(place, this);
        BuildPanels();
        selecting_snapper.onSnap += () => SoundManager.instance.PlayFx(snap_sfx);
    }

    protected override void Started() => UpdateSlots();

    public void UpdateSlots()
    {
        PowerUpManager.instance.ValidateSelection();
        foreach (var slot in slots)
            slot.SetP1Values();
    }

    public void OnSlotClick(PowerUpSelectionSlot slot)
    {
        if (state != State.Ready || slot.state == PowerUpSelectionSlot.State.Unlocking)
            return;
        if (slot.state == PowerUpSelectionSlot.State.Locked)
            SetupUnlock(slot);
        else
            SetupSelecting(slot);
    }

    void SetupSelecting(PowerUpSelectionSlot slot)
    {
        Active_slot = slot;
        PopulateOptions(slot);
        SetState(State.Selecting);
        selecting_snapper.GoToItemImmediate(options.FindIndex(option => option.Power == slot.Power));
    }

    void PopulateOptions(PowerUpSelectionSlot slot)
    {
        ClearOptions();
        foreach (var kind in PowerUpManager.instance.powerUps)
            if (kind == slot.Power || !PowerUpManager.instance.SelectionContains(kind.id))
                selecting_content.AddChild(
                    kind.id,
                    shelf => options.Add(shelf.Add(new PowerUpSelectionOption(shelf, this, kind)))
                );
    }

    void ClearOptions()
    {
        selecting_content.DestroyChildren();
        options.Clear();
    }

    /// <summary>
    /// Moves the lift to the power-up that was tapped. If it is there already, the player takes this power-up. When
    /// the lift moves, another power-up comes under the pointer, and a double click must not choose that one.
    /// </summary>
    public void OnOptionClick(PowerUpSelectionOption option)
    {
        if (option == Centred)
            OnClick("selection-confirm");
        else if (!Pointer.IsDoubleClick)
            selecting_snapper.GoToItem(options.IndexOf(option));
    }

    public void OnClick(string clickId)
    {
        switch (clickId)
        {
            case "selection-confirm" or "close-confirm" when state == State.Selecting && selecting_snapper.IsSnapped:
                ConfirmSlot();
                SetState(State.Ready);
                break;
            case "option-add-stock":
                AddStock();
                break;
            case "unlock-buy":
                BuySlot();
                break;
            case "unlock-cancel":
                SoundManager.instance.PlayFx("ui-click");
                if (state == State.Unlock && !unlocking_playing)
                    SetState(State.Ready);
                break;
        }
    }

    void ConfirmSlot()
    {
        if (Active_slot is not { } slot)
            return;
        if (Centred is { } chosen)
        {
            PowerUpManager.instance.SetSelection(slot.slot_number, chosen.Power.id);
            slot.SetP1Values();
            SaveManager.instance.Save(saveCloud: false, "");
        }
        slot.Show(true);
        SoundManager.instance.PlayFx("ui-click");
    }

    void AddStock()
    {
        if (!PopupManager.instance.TryClick() || purchase.IsSecond() || Centred is not { Power: var kind } option)
            return;
        var price = new Price(kind.price, description.buy_price);
        if (
            !Checkout.Sell(
                $"powerup-{kind.id}",
                TrackingAnalManager.SINK_POWERUP,
                price,
                () => kind.AddStock(BoughtAtOnce, TrackingAnalManager.SOURCE_SOFT_IAP)
            )
        )
        {
            AfterReal(LeaveAfter, () => OnClick("close-confirm"));
            return;
        }
        option.Refresh(punch: true);
        description.Show(kind);
        glow.Activate();
    }

    void BuySlot()
    {
        if (!PopupManager.instance.TryClick() || unlocking_playing || Active_slot is not { } slot)
            return;
        var number = slot.slot_number;
        if (
            !Checkout.Sell(
                $"powerup-slot{number}",
                TrackingAnalManager.SINK_POWERUP,
                new Price(PowerUpManager.instance.GetNextUnlockPrice(), unlock_price),
                () => PowerUpManager.instance.UnlockSlot(number)
            )
        )
        {
            AfterReal(LeaveAfter, () => OnClick("unlock-cancel"));
            return;
        }
        unlocking_playing = true;
        slot.SetUnlocking();
        unlock_desc_btn.FadeTo(0, FadeSeconds);
        unlock_anim.Unlock(() =>
        {
            unlocking_playing = false;
            slot.SetP1Values();
            SaveManager.instance.Save(saveCloud: false, "");
            SetupSelecting(slot);
        });
    }
}
