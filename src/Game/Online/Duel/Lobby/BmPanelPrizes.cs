namespace Kettlorum.Game.Online;

/// <summary>
/// Shows the prize for a win and the prizes for the best players of the season. The player also chooses here how to pay
/// the fee.
/// </summary>
public sealed class BmPanelPrizes : Component
{
    /// <summary>Horizontal position and height of each chest's pedestal, by rank.</summary>
    static readonly (float X, float Height)[] tiers = [(0, 144), (-184, 112), (184, 96)];

    Label txt_duel_prize = null!;
    Toggle slider_tickets = null!;

    /// <summary>The extra prize for a win: the season's tokens. Hidden between seasons.</summary>
    SceneObject event_extra_prize = null!;

    /// <summary>True once the player has used the switch for the fee. Its first use makes no sound.</summary>
    bool sound_ft;

    static VS_SaveSystem Server => VS_SaveSystem.instance;

    protected override void Created()
    {
        var well = Object.Nine("well", 540, 70, y: 117).Object;
        well.Name = "each-win";
        well.Read("duel_each_win", 21, -246, align: 0).Fit(140);
        well.Picture("nail", 46, -70);
        txt_duel_prize = well.Display("", 34, -42, align: 0);
        txt_duel_prize.Tint = Palette.Butter;
        event_extra_prize = well.Place("event", new(34, -4));
        event_extra_prize.Picture(CurrencyIcons.Of(TokenEventManager.EVENT_CURRENCY), 30, y: 8);
        event_extra_prize.Read($"+{GlobalEventConfig.Doubled(GlobalEventConfig.TokensForDuel)}", 15, y: -16);
        well.Read("duel_entry", 15, 156, 24).Fit(170);
        well.Picture("ingredients", 42, 84, -6);
        well.Box()
            .Toggle(Server.IsUsingTickets, _ => OnChangeTickets())
            .Named("tickets")
            .Get(out slider_tickets!)
            .At(156, -9);
        well.Picture("ticket", 38, 224, -6);
        for (var i = 0; i < tiers.Length; i++)
            BuildTier(i + 1);
        foreach (var (rank, text, x) in ((int, string, float)[])[(4, "4–6", -118), (7, "7–10", 70)])
        {
            Object.Read($"{text}", 18, x, -144);
            Object.Picture("nail", 26, x + 40, -144);
            Object.Read($"{Server.GetTournamentPrize(rank).value:N0}", 18, x + 74, -144);
        }
        UpdateUI();
    }

    void BuildTier(int rank)
    {
        var (x, height) = tiers[rank - 1];
        var tier = Object.Place($"chest-{rank}", new(x, -130 + height / 2));
        tier.Size = new(168, height);
        var cloth = tier.AddChild("cloth");
        cloth.Size = new(168, height);
        cloth.Add(new NineSprite("interface/duel/tier"));
        tier.Picture(PrizeChest.Podium[rank - 1].Closed, rank == 1 ? 74 : 62, y: height / 2 + 14);
        tier.Picture($"interface/prize/medal-{rank}", 34, -62, height / 2 + 12);
        tier.Picture("nail", 36, -38, 30 - height / 2);
        tier.Display($"{Server.GetTournamentPrize(rank).value:N0}", 25, 22, 30 - height / 2);
        tier.Box().Round("info", () => OnClickChest(rank), size: 38).Named($"preview-{rank}").At(62, height / 2 + 12);
    }

    public void UpdateUI()
    {
        txt_duel_prize.Words = $"+{Server.DuelPrize_Static.value:N0}";
        event_extra_prize.Active = HarvestEventManager.instance.IsAvailable();
        Scenes.Find<BmDuelButton>()?.UpdateConsume();
    }

    public void OnChangeTickets()
    {
        Server.IsUsingTickets = slider_tickets.IsChecked;
        UpdateUI();
        if (sound_ft)
            SoundManager.instance.PlayFx("ui-next-tab");
        sound_ft = true;
    }

    /// <summary>Switches the fee to the other currency.</summary>
    public void Switch() => slider_tickets.IsChecked = !Server.IsUsingTickets;

    public void OnClickChest(int rank) =>
        PopupManager.instance.ShowPopup<PopupBmChestPreview>(
            PopupId.BmTournamentChestPreview,
            popup => popup.SetData(rank)
        );
}
