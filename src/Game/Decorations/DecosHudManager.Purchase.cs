namespace Kettlorum.Game.Decorations;

/// <remarks>This part handles the screen's buttons.</remarks>
public sealed partial class DecosHudManager
{
    public void Click(string action)
    {
        switch (action)
        {
            case "Upgrade-DecoTickets" or "Upgrade-Gems":
                Buy(action == "Upgrade-DecoTickets");
                break;
            case "preview" when !Pointer.IsDoubleClick: // The second click would undo the first.
                Preview();
                break;
            case "back":
                ScreenGameLoader.destination = ScreenGameLoader.Destination.Single;
                ScreenGameLoader.Leave();
                break;
        }
        SoundManager.instance.PlayFx("ui-click");
    }

    void Buy(bool withTickets)
    {
        if (GetBeautyData(1, out var level) is not { } next)
            return;
        var tickets = next.GetCostDecoTickets(Stage.stage_id);
        var gems = next.GetCostGems(Stage.stage_id);
        var item_id = $"{next.id}_{level + 1}";
        UpdateHandSuggestion(false);
        var isSold = withTickets
            ? Can_Afford(new(CurrencyId.TicketsDecos, tickets), txt_cost_decoTickets, next, item_id, TicketsButton)
            : Can_Afford(new(CurrencyId.Gems, gems), txt_cost_gems, next, item_id, GemsButton);
        if (isSold)
            Celebrate();
        else if (withTickets)
            PopupManager
                .instance.ShowPopup(popupBuyWithTickets)
                .GetRequired<PopupConfirmBuyDecos>()
                .SetData(tickets, gems, item_id, next);
    }

    /// <summary>
    /// Updates the screen after a level was bought, either here or in <see cref="PopupConfirmBuyDecos"/>.
    /// </summary>
    internal void Celebrate()
    {
        OnBuyDeco.Raise();
        Refresh_Canvas_Upgrade(first: false);
    }

    /// <summary>
    /// Sells a decoration level. Returns false if the player can't afford it. In that case, nothing is paid, and a
    /// popup offers what is missing.
    /// </summary>
    internal static bool Can_Afford(
        CurrencySTO price,
        Label txt,
        SpotLevelDTO spot_level,
        string item_id,
        SceneObject button,
        params ReadOnlySpan<CurrencySTO> extraPrices
    )
    {
        IReadOnlyList<MallerManager.AffordDTO> shownPrices = [new(price, txt)];
        List<MallerManager.AffordDTO> allPrices = [.. shownPrices];
        foreach (var extra in extraPrices)
            allPrices.Add(new(extra));
        return Checkout.Sell(
            "none",
            TrackingAnalManager.SINK_DECORATION2,
            new Price(allPrices)
            {
                ParticleOrigin = button.WorldPosition,
                CannotAfford = () =>
                    MallerManager.instance.ShowMallerMenu(item_id, TrackingAnalManager.SINK_DECORATION2, shownPrices),
            },
            () =>
            {
                SpotManager.instance.Upgrade(spot_level.id, Stage.stage_id);
                Stage.UpdateBeauty();
                LocalEventManager.instance.GetEvent()?.SetCurrentProgress(); // The birthday event counts stars, too.
                MissionCount.UpgradeBeauty.Add(1, Stage.stage_id);
            }
        );
    }
}
