namespace Kettlorum.Game.PowerUps;

/// <summary>
/// What the player takes along: three places for power-ups. A tap on one calls the kitchen lift, which brings every kind that no other place
/// holds; a tap on a locked one shows what it costs.
/// </summary>
/// <remarks>Last on a screen, so that the lift stands before everything: <c>screen.Child("power-ups").Add(new PowerUpSelectionMenu(place))</c>.</remarks>
/// <param name="place">Where on that screen the three places are.</param>
public sealed partial class PowerUpSelectionMenu(SceneObject place) : OnePerScene<PowerUpSelectionMenu>
{
    public enum State
    {
        Ready,
        Selecting,
        Unlock,
    }

    /// <summary>After a purchase that came to nothing, while the player is on his way to more gems.</summary>
    const float LeaveAfter = .3f;

    public string snap_sfx = "ui-next-tab";

    /// <summary>The padlock of a place that is paid is opening.</summary>
    bool unlocking_playing;

    /// <summary>The lift, from the top down.</summary>
    readonly List<PowerUpSelectionOption> options = [];

    public State state { get; private set; } = State.Ready;

    /// <summary>The slots in the order of their numbers.</summary>
    public PowerUpSelectionSlot[] slots { get; private set; } = [];

    /// <summary>The lift stands in its place. Null while there is no lift.</summary>
    public PowerUpSelectionSlot? Active_slot { get; private set; }

    public IReadOnlyList<PowerUpSelectionOption> Options => options;

    /// <summary>How many the price of one buys.</summary>
    internal static int BoughtAtOnce => GameConfig.CanDuplicateBoosterBuy() ? 2 : 1;

    /// <summary>The power-up at which the lift has stopped. Null on its way.</summary>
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
        ForgetOptions();
        foreach (var kind in PowerUpManager.instance.powerUps)
            if (kind == slot.Power || !PowerUpManager.instance.SelectionContains(kind.id))
                selecting_content.Child(
                    kind.id,
                    shelf => options.Add(shelf.Add(new PowerUpSelectionOption(shelf, this, kind)))
                );
    }

    void ForgetOptions()
    {
        selecting_content.DestroyChildren();
        options.Clear();
    }

    /// <summary>A second tap on what stands in the middle takes it.</summary>
    public void OnOptionClick(PowerUpSelectionOption option)
    {
        if (option == Centred)
            OnClick("selection-confirm");
        else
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
            !Till.Sell(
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
            !Till.Sell(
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
