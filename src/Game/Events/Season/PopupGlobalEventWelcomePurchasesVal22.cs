namespace Kettlorum.Game.Events;

/// <summary>
/// The page that sells the season pass: three teapots on a shelf, with their contents written in the steam. Below them,
/// one card sells tokens, and another doubles them.
/// </summary>
public sealed class PopupGlobalEventWelcomePurchasesVal22 : Component
{
    const float Highest = 1600;

    readonly List<PopupGlobalEventWelcomeBuySlotVal22> purchase_slots = [];
    readonly List<PopupGlobalEventWelcomeCard> purchase_cards = [];

    public required PopupGlobalEventWelcome popupWelcome { get; init; }

    /// <summary>True once the store is available.</summary>
    public bool iap_on { get; private set; }

    protected override void Created()
    {
        var season = PopupGlobalEventWelcome.Look;
        // The season pass costs real money, so the wallet is hidden.
        Object.Add(new HudBalanceOverrider { canvas_visibility = HudBalanceOverrider.OverrideMode.Hide });
        Object.AddChild(
            "cover",
            static cover =>
            {
                cover.Add(Anchored.ToAllEdges());
                cover.Add<Touchable>();
            }
        );
        // Extends the wall upwards and the cupboards downwards for very tall windows. The picture of the room can't be
        // enlarged instead, because the teapots have to fit into it.
        Object.AddChild("wall", static wall => wall.Add(new Fill(Color.Hex("#FBE3B5"))), new(0, Highest / 2)).Size =
            new(View.MaxWidth, Highest);
        Object
            .AddChild("cupboards", static wood => wood.Add(new Fill(Color.Hex("#B9733E"))), new(0, -Highest / 2))
            .Size = new(View.MaxWidth, Highest);
        Object.Picture("interface/map/room");
        var light = Object.AddChild("light");
        light.Add(Anchored.ToAllEdges());
        light.Add(new Fill(Color.Hex(season.Tones[2]).Fade(.28f)));
        SeasonGarland.AddTo(Object, season, top: -12);
        Object
            .Box()
            .Title("season_pass", 38)
            .Anchor(left: 40, top: 52)
            .Countdown("", 230)
            .Get(out Label time)
            .Anchor(left: 40, top: 82)
            .Text("offer_practice", 15)
            .Anchor(left: 42, top: 134)
            .Button("season_pass_back", () => popupWelcome.OnClick("back"), Tone.Quiet, "gift", 60)
            .Named("back")
            .At(0, -280);
        time.Object.Add(new UiTextEventRemaining());
        for (var level = 1; level <= SeasonPass.Levels; level++)
        {
            var slot = Object.AddChild($"pot {level}");
            purchase_slots.Add(
                slot.Add(
                    new PopupGlobalEventWelcomeBuySlotVal22
                    {
                        pass_level = level,
                        popupWelcome = popupWelcome,
                        popupPurchases = this,
                    }
                )
            );
        }
        purchase_cards.Add(
            Card("tokens", -1)
                .Add(new PopupGlobalEventWelcomeCardHarvest { popupWelcome = popupWelcome, popupPurchases = this })
        );
        purchase_cards.Add(
            Card("double", 1)
                .Add(new PopupGlobalEventWelcomeCardMulti { popupWelcome = popupWelcome, popupPurchases = this })
        );
    }

    /// <param name="side">-1 to the left of the back button, 1 to the right of it.</param>
    SceneObject Card(string name, int side)
    {
        var card = Object.AddChild(name);
        card.Position = new(side * 345, -280);
        return card;
    }

    internal void OnOpenIAP()
    {
        iap_on = true;
        RefreshCards();
    }

    /// <summary>Updates all prices. A purchase can change what the other teapots cost.</summary>
    public void RefreshCards()
    {
        foreach (var slot in purchase_slots)
            slot.Init();
        foreach (var card in purchase_cards)
            card.Init();
    }

    public PopupGlobalEventWelcomeBuySlotVal22? GetSlot(int pass_level) =>
        purchase_slots.Find(slot => slot.pass_level == pass_level);
}
