namespace Kettlorum.Game.Shop;

/// <summary>
/// Nana Penny's corner shop, which sells gems, coins, bundles and lucky bags. <see cref="ShopPacksWindow"/> fills its
/// shelves.
/// </summary>
public sealed class PopupShopPacks : UiPopup
{
    const float AwningWidth = 160;
    const float PanelWidth = 852;
    const float PanelHeight = 463;

    /// <summary>The width of a shelf, inside the panel's frame.</summary>
    internal const float ShelfWidth = 816;
    internal const float ShelfHeight = 421;

    /// <summary>Called when the state of the popup changes, with the new state and the current tab.</summary>
    public Action<string, ShopPacksCategory>? States_events;

    /// <summary>
    /// True until the shop has looked for goods that the player has paid for but never received. That's done once on
    /// each visit.
    /// </summary>
    internal bool FLAG_CHECK_FOR_FAILED_REDEEM = true;

    ShopPacksWindow window = null!;

    public override bool SellsForMoney => true;

    protected override void Created()
    {
        Object.Add(
            new HudBalanceOverrider
            {
                canvas_visibility = HudBalanceOverrider.OverrideMode.Show,
                buy_buttons_visibility = HudBalanceOverrider.OverrideMode.Hide,
                sorting_order = InterfaceOrder.Popups + 1,
                currencies_to_show = [CurrencyId.Coins, CurrencyId.Gems, CurrencyId.Ingredients],
            }
        );
        Object.AddChild("room").Add(new Backdrop("interface/store/shop"));
        Object.AddChild("awning", BuildAwning);
        Object.Box().Title("store_title", 40).Anchor(left: 40, top: 38);
        var penny = Object.AddChild("counter").Add(new NanaPenny());
        window = BuildWindow(penny);
        base.Created();
    }

    /// <summary>Builds the awning. It's long enough for a window of any width.</summary>
    static void BuildAwning(SceneObject awning)
    {
        const int Pieces = 15;
        awning.Size = new(Pieces * AwningWidth, 132);
        awning.Add(new Anchored { Top = 0 });
        for (var i = 0; i < Pieces; i++)
            awning.Picture("interface/store/awning", AwningWidth + 1, (i - (Pieces - 1) / 2f) * AwningWidth);
    }

    ShopPacksWindow BuildWindow(NanaPenny penny)
    {
        var place = Object.AddChild("window");
        place.Size = new(PanelWidth, PanelHeight);
        place.Add(new Anchored { Right = 24 });
        place.Y = -61;
        List<ShopPacksTab> tabs = [];
        ShopPacksContentBase[] contents =
        [
            new ShopPacksMainContent { category = ShopPacksCategory.Main },
            new ShopPacksFukusContent { category = ShopPacksCategory.Packs },
            new ShopPacksCoinsContent { category = ShopPacksCategory.Coins },
        ];
        var panel = Panel.Build(place, PanelWidth, PanelHeight, default);
        panel
            .Piece(
                "tabs",
                0,
                72,
                row =>
                {
                    row.Add(new RowLayout { Spacing = 6, FitsWidth = true });
                    Tab(ShopPacksCategory.Main, "shop", "store_tab_main");
                    Tab(ShopPacksCategory.Packs, "gift", "store_tab_packs");
                    Tab(ShopPacksCategory.Coins, "coin", "store_tab_coins");

                    void Tab(ShopPacksCategory category, string icon, Words text) =>
                        tabs.Add(row.AddChild($"{category}").Add(new ShopPacksTab(category, icon, text)));
                }
            )
            .Get(out SceneObject tabRow)
            .Anchor(left: 32, top: -52);
        tabRow.SiblingIndex = 0; // Behind the panel's upper edge.
        panel
            .Piece("shelf", ShelfWidth, ShelfHeight, shelf => ShopPacksContentBase.ArrangeShelves(shelf, contents))
            .At(0, 5)
            .Get(out ScrollView scroll);
        panel.Close(() => OnClick("close"));
        return place.Add(
            new ShopPacksWindow
            {
                packGroups =
                [
                    .. tabs.Zip(contents, static (tab, content) => new ShopPacksWindow.ShopPacksDTO(tab, content)),
                ],
                master_scroll = scroll,
                penny = penny,
            }
        );
    }

    protected override void Started()
    {
        base.Started();
        Enter();
        SoundManager.instance.PlayFx("door-bell");
    }

    public override void OnClick(string id)
    {
        SoundManager.instance.PlayFx("ui-click");
        if (id == exit_id)
            Exit();
    }

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        States_events?.Invoke(name, window.current_tab_id);
        if (name == EXITED)
            ByeBye();
    }
}
