namespace Kettlorum.Game.Decorations;

/// <summary>
/// Opens when the player doesn't have enough tickets, and lets them pay for the missing ones with gems.
/// </summary>
public sealed class PopupConfirmBuyDecos : UiPopup
{
    const int TicketsPerRow = 10;
    const float Ticket = 46;
    const float TooDearSeconds = .2f;

    string item_id = "";
    SpotLevelDTO? level_dto;
    float cost_tickets;
    float cost_gems;

    /// <summary>How many gems the missing tickets cost.</summary>
    public int cost_complete_gems { get; private set; }

    Label txt_gems_complete = null!;
    SceneObject GemsCompleteButton = null!;

    static int Owned => (int)BalanceManager.instance.GetCurrency(CurrencyId.TicketsDecos);

    public void SetData(float cost_tickets, float cost_gems, string item_id, SpotLevelDTO level_dto)
    {
        this.cost_tickets = cost_tickets;
        this.cost_gems = cost_gems;
        this.item_id = item_id;
        this.level_dto = level_dto;
        cost_complete_gems = Math.Max(1, (int)MathF.Round(cost_gems / cost_tickets * (cost_tickets - Owned)));
    }

    protected override void Started()
    {
        base.Started();
        var owned = Owned;
        var all = (int)cost_tickets;
        Object
            .Popup(560)
            .Ribbon(new("deco_tickets_title", ("[0]", $"{owned}")))
            .Close(() => OnClick("close"))
            .Text(new("deco_tickets_all", ("[0]", $"{all}")), 21)
            .Grid(
                TicketsPerRow,
                Ticket - 6,
                Ticket - 6,
                grid =>
                {
                    for (var i = 0; i < all; i++)
                    {
                        grid.Picture("decoration-ticket", Ticket).Get(out Sprite ticket);
                        if (i >= owned)
                        {
                            ticket.Grey = 1;
                            ticket.Tint = Color.White.Fade(.3f);
                        }
                    }
                },
                spacing: 6
            )
            .Text(new("deco_tickets_rest", ("[0]", $"{all - owned}")), 21)
            .Row(
                row =>
                    row.Button(
                            $"{cost_complete_gems}",
                            () => OnClick("Upgrade-complete-Gems"),
                            Tone.Green,
                            "gem",
                            64,
                            190
                        )
                        .Named("pay")
                        .Get(out GemsCompleteButton)
                        .Button("deco_not_now", () => OnClick("later"), Tone.Quiet, height: 64, width: 190)
                        .Named("later"),
                spacing: 24
            );
        txt_gems_complete = GemsCompleteButton.GetInChildren<Label>()!;
        Enter();
        SoundManager.instance.PlayFx("ui-popup-open");
    }

    public override void OnClick(string id)
    {
        if (!PopupManager.instance.TryClick())
            return;
        SoundManager.instance.PlayFx("ui-click");
        if (id == "Upgrade-complete-Gems")
            Pay();
        else
        {
            Exit();
            // Players who close the popup without buying may not know how to get tickets, so that's explained to them.
            if (id == "close")
                HudBalanceMesh.instance.GetHudItem(CurrencyId.TicketsDecos)?.btn_info?.ShowBriefly();
        }
    }

    void Pay()
    {
        if (level_dto is null)
            return;
        var isSold = DecosHudManager.Can_Afford(
            new(CurrencyId.Gems, cost_complete_gems),
            txt_gems_complete,
            level_dto,
            item_id,
            GemsCompleteButton,
            new CurrencySTO(CurrencyId.TicketsDecos, Owned)
        );
        if (isSold)
            DecosHudManager.instance.Celebrate();
        if (isSold)
            Exit();
        else
            AfterReal(TooDearSeconds, Exit);
    }

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name == EXITED)
            ByeBye();
    }
}
