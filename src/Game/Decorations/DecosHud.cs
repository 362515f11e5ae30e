namespace Kettlorum.Game.Decorations;

/// <summary>Builds the decoration screen.</summary>
static class DecosHud
{
    /// <summary>The cafe's own colour of paint, for tins and rollers.</summary>
    internal static string Paint => DecorationTable.Of(LevelManager.instance.Stage)?.Paint ?? "";

    internal static void Build(SceneObject root)
    {
        root.Add(Anchored.ToAllEdges());
        DecosHudManager hud = null!;
        var tile = Layer(root, "tile");
        var flicker = Layer(root, "more buttons");
        var prices = Layer(root, "prices");
        var buttons = Layer(root, "buttons");
        var stars = BuildTitle(tile.Object);
        flicker
            .Object.Box()
            .Round("gear", () => hud.OpenSettings(), size: 64)
            .Named("settings")
            .Anchor(left: 90, top: 12);
        buttons
            .Object.Box()
            .Round("home", () => hud.Click("back"), size: 64)
            .Named("back")
            .Anchor(left: 16, top: 12)
            .Round("eye", () => hud.Click("preview"), size: 64)
            .Named("preview")
            .Get(out SceneObject preview)
            .Anchor(right: 16, bottom: 30);
        prices
            .Object.Box()
            .Piece("progress", FillerBarDecos.Width, FillerBarDecos.Height, FillerBarDecos.Build)
            .Anchor(left: 51, bottom: 31);

        var sale = BuildSalePanel(prices, "sale");
        sale.Box()
            .Next($"0", () => hud.Click("Upgrade-DecoTickets"), "decoration-ticket", 78, 168)
            .Named("tickets")
            .Get(out SceneObject tickets)
            .At(-90, 0)
            .Display("deco_or", 19)
            .At(20, 1)
            .Button($"0", () => hud.Click("Upgrade-Gems"), icon: "gem", height: 62, width: 126)
            .Named("gems")
            .Get(out SceneObject gems)
            .At(107, 0);
        var justDone = GoldenTin(prices, "just done", shines: true);
        var done = GoldenTin(prices, "done", shines: false);
        var hand = tickets.AddChild("hand", PointingHand.BuildTapping, new(50, -14));
        hand.Active = false;

        var balance = new HudBalanceOverrider
        {
            canvas_visibility = HudBalanceOverrider.OverrideMode.Show,
            currencies_to_show = [CurrencyId.TicketsDecos, CurrencyId.Gems],
        };
        root.Add(balance);
        hud = root.Add(
            new DecosHudManager
            {
                UI_Buttons = buttons,
                UI_Buttons_flicker = flicker,
                UI_Upgrades_Decos = prices,
                HudMapTile = tile,
                override_hudBalance = balance,
                TicketsButton = tickets,
                GemsButton = gems,
                Cont_button_Upgrade = sale,
                Cont_button_Upgrade_Full = justDone,
                Background_stars = done,
                txt_cost_decoTickets = tickets.GetInChildren<Label>()!,
                txt_cost_gems = gems.GetInChildren<Label>()!,
                hand_suggestion_upgrade = hand,
                txt_stars = stars,
                ImagePreview = preview.All<Sprite>().Last(),
            }
        );
    }

    static Group Layer(SceneObject root, string name)
    {
        var layer = root.AddChild(name);
        layer.Add(Anchored.ToAllEdges());
        return layer.Add<Group>();
    }

    /// <summary>
    /// Creates the panel in the lower right corner, which sells the next level or says that there is none.
    /// </summary>
    static SceneObject BuildSalePanel(Group prices, string name)
    {
        var panel = prices.Object.AddChild(name);
        panel.Size = new(350, 90);
        panel.Add(new Anchored { Right = 86, Bottom = 18 });
        return panel;
    }

    /// <summary>
    /// Creates the golden paint tin for a cafe with all decorations. It shines if the player has just completed them.
    /// </summary>
    static SceneObject GoldenTin(Group prices, string name, bool shines)
    {
        var panel = BuildSalePanel(prices, name);
        if (shines)
            panel.Picture("interface/kit/halo", 190, -113, 8);
        panel.Picture("interface/deco/tin-gold", 76, -113, 8);
        panel.Display("deco_done", 21, -62, 0, align: 0).Fit(238);
        panel.Active = false;
        return panel;
    }

    /// <summary>Builds the cafe's name, and the plate with its stars below.</summary>
    static Label BuildTitle(SceneObject tile)
    {
        Label stars = null!;
        tile.Box()
            .Title($"{LevelManager.instance.GetStage()?.GetNameLocalized()}", 30)
            .Anchor(left: 166, top: 34)
            .Piece(
                "stars",
                150,
                44,
                pill =>
                {
                    var face = pill.Nine("currency", 150, 44).Object;
                    face.Picture("star", 46, -69, 1);
                    stars = face.Display("", 20, 9, 2);
                }
            )
            .Anchor(left: 169, top: 58);
        return stars;
    }
}
