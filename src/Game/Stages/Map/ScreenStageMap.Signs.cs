namespace Kettlorum.Game;

/// <remarks>What lies over the map: the game's name, the settings, the way to the next page and back to where the player was.</remarks>
public partial class ScreenStageMap
{
    /// <summary>Above the middle: between the signs at the top and the northern cafes.</summary>
    const float ArrowHeight = 176;

    CloudSweep clouds = null!;

    void BuildSigns()
    {
        Object.Add(new HudBalanceOverrider
        {
            canvas_visibility = HudBalanceOverrider.OverrideMode.Show,
            currencies_to_show = Valentine26EventManager.instance.IsActiveEvent() ? [CurrencyId.KeyVal26, CurrencyId.Coins, CurrencyId.Gems, CurrencyId.Ingredients] : [],
        });
        var signs = Object.Child("over the map");
        signs.Add<HideItemUI>();
        signs.Box()
            .Picture("interface/map/title", 190).Tie(left: 20, top: 10)
            .Piece("bag", 64, 64, ShopSign.BuildBag).Tie(left: 300, top: 12)
            .Piece("profile", 150, 64, static bar => bar.Add(new BarStars())).Tie(left: 376, top: 12)
            .Piece("vip pass", 48, 48, static bar => bar.Add(new AdminProfileBar())).Tie(left: 520, top: 26)
            .Round("gear", () => OnClick("settings")).Named("settings").Tie(left: 226, top: 12).Badge(1).Keep(out SceneObject settings);
        settings.Add(new ReminderRemindMe { obj_reminder = settings.Find("badge")! });
        BuildAttractions(signs);
    }

    /// <summary>What this map has besides its cafes.</summary>
    private protected virtual void BuildAttractions(SceneObject signs)
    {
        signs.Box()
            .Piece("dock", 0, 0, BuildDock).Tie(left: 24, bottom: 32)
            .Piece("album", 64, 64, static place => place.Add(new ButtonAlbum())).Tie(right: 16, bottom: 96)
            .Piece("season place", 82, 82, static place => place.Child("whale").Add(new GlobalEventButton())).Tie(right: 10).At(0, ArrowHeight - 84)
            .Piece("long table place", 82, 82, static place => place.Child("table").Add(new ButtonHeritageMap())).Tie(left: 10).At(0, ArrowHeight - 84)
            .Piece("paper place", 64, 64, static place => place.Child("paper").Add(new ButtonNews())).Tie(right: 16).At(0, ArrowHeight - 184)
            .Piece("key place", 64, 64, static place => place.Child("key").Add(new ButtonVal26Mod())).Tie(right: 16).At(0, ArrowHeight - 258)
            .Piece("offers", 104, 100, static place => OfferBubbles.Build(place, "StageMap", scale: .8f)).Tie(left: 552, top: BalanceManager.instance.GetCurrency(CurrencyId.KeyVal26) > 0 ? 50 : 4) // Anywhere else, it would lie on a cafe of some page.
            .Piece("modifiers", 404, 82, ModifiersBar.Build).Tie(left: 160, top: 84)
            .Piece("looks", 64, 64, static place => place.Child("button").Add(new ButtonRewardAds { pos_hide = new(0, -140) })).Tie(right: 16, bottom: 20);
        // The special maps have one page each.
        var arrows = signs.Child("first map").Child("arrows");
        BuildArrows(arrows);
        BuildWayBack(arrows);
        arrows.Parent!.Add(new ObjectWorldActivator { WorldIndex = 0 });
    }

    /// <summary>What there is to do besides cooking, side by side along the lower edge. A new one is a new line.</summary>
    static void BuildDock(SceneObject dock)
    {
        dock.Add(new RowLayout { Spacing = 18, FitsWidth = true, FitsHeight = true });
        dock.Box()
            .Piece("capsules", 64, 64, static place => place.Child("button").Add(new ButtonGacha { is_OnPopup = false }))
            .Piece("games", 82, 64, static place => place.Child("stall").Add(new MiniGameHall()))
            .Piece("friends", 64, 64, static place => place.Add(new ButtonFriends()));
    }

    void BuildArrows(SceneObject home)
    {
        home.Box()
            .Round("arrow", () => MapWorld.PrevPage()).Named("previous").Keep(out SceneObject previous).Tie(left: 16).At(0, ArrowHeight)
            .Round("arrow", () => MapWorld.NextPage()).Named("next").Keep(out SceneObject next).Tie(right: 16).At(0, ArrowHeight);
        previous.Scale = new(-1, 1);
        previous.Add<StageButtonNavigation>();
        next.Add<StageButtonNavigation>();
        (all_maps_world[0].stage_scroll.btn_prev, all_maps_world[0].stage_scroll.btn_next) = (previous, next);
    }

    void BuildWayBack(SceneObject home)
    {
        const float BesideArrow = 92;
        StageButtonNavigationGoBack way = null!;
        way = home.Add(new StageButtonNavigationGoBack
        {
            cloudTransition = clouds,
            leftButton = Build("back-left", new() { Left = BesideArrow }), rightButton = Build("back-right", new() { Right = BesideArrow }),
        });

        FlotingButtonBack Build(string name, Anchored edge)
        {
            var place = home.Child(name);
            (place.Size, place.Y) = (new(64), ArrowHeight);
            place.Add(edge);
            var floating = place.Child("floating");
            floating.Box().Round("pin", () => way.OnClick(), Tone.Green).Named(name);
            return floating.Add(new FlotingButtonBack());
        }
    }
}
