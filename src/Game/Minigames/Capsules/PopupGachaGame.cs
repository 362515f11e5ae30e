namespace Kettlorum.Game.Minigames;

/// <summary>
/// The popup of the capsule machine. The player's album of keychains is to its left, the table of possible prizes to
/// its right.
/// </summary>
public sealed class PopupGachaGame : UiPopup
{
    const int Game = 1;

    SwitchScreen screens = null!;
    GachaGame machine = null!;

    public override bool SellsForMoney => true;

    protected override void Created()
    {
        Object.Add(
            new HudBalanceOverrider
            {
                canvas_visibility = HudBalanceOverrider.OverrideMode.Show,
                sorting_order = InterfaceOrder.Popups + 1,
                currencies_to_show = [CurrencyId.Gems],
            }
        );
        Object.AddChild("room").Add(new Backdrop("interface/map/room"));
        BuildScreens();
        base.Created();
    }

    void BuildScreens()
    {
        var strip = Object.AddChild("screens");
        var album = Screen("screen_album", 0);
        var game = Screen("screen_game", Game);
        var table = Screen("screen_table", 2);
        screens = Object.Add(
            new SwitchScreen
            {
                cont_screens = strip,
                ScreenSize = View.MaxWidth,
                CanSwip = false,
                init_screen_index = Game,
                screens = [new(album.Name, album), new(game.Name, game), new(table.Name, table)],
            }
        );
        BuildGame(game);
        album.Add(new GachaAlbum { goBack = () => OnClick("close") });
        table.Add(new GachaTable { goBack = () => OnClick("close") });

        SceneObject Screen(string name, int place)
        {
            var screen = strip.AddChild(name);
            screen.X = place * View.MaxWidth;
            return screen;
        }
    }

    void BuildGame(SceneObject game)
    {
        var ways = game.AddChild("ways");
        ways.Add<Group>();
        ways.Box()
            .Title("capsule_title")
            .At(-400, 268)
            .Round(Pieces.Kit + "close", () => OnClick("close"), Tone.Red, 64)
            .Named("close")
            .At(508, 206)
            .Button(
                "capsule_album",
                () => OnClick("screen_album"),
                icon: "interface/prize/keychain",
                height: 72,
                width: 270
            )
            .Named("screen_album")
            .Get(out SceneObject album)
            .At(352, 40)
            .Button("capsule_table", () => OnClick("screen_table"), icon: "info", height: 72, width: 270)
            .Named("screen_table")
            .At(352, -60);
        var season = game.AddChild("season").Add(new GachaGameEvent());
        season.Object.X = -398;
        var buttons = game.AddChild("spin").Add(new GachaGameSpinButton());
        buttons.Object.Y = -262;
        var place = game.AddChild("machine");
        place.Y = 24;
        machine = place.Add(
            new GachaGame
            {
                spin_buttons = buttons,
                gacha_event = season,
                btn_album = album,
                cg_hide_while_spinning = [ways],
            }
        );
    }

    protected override void Started()
    {
        base.Started();
        Enter();
        SoundManager.instance.PlayFx("ui-shop-open");
    }

    /// <summary>
    /// Updates the buttons, because the player may have got free turns in the window that covered the machine.
    /// </summary>
    public override void SoftOpen(bool anim = true)
    {
        if (isSoftClose && !machine.is_playing)
            machine.spin_buttons.RefreshSpinButton();
        base.SoftOpen(anim);
    }

    public override bool CanClick() => base.CanClick() && !machine.is_playing;

    public override void OnClick(string id)
    {
        if (machine.is_playing)
            return;
        SoundManager.instance.PlayFx("ui-click");
        if (id != "close")
            screens.GotoSceen(id);
        else if (screens.CurrentIndex == Game)
            Exit();
        else
            screens.GotoSceen("screen_game");
    }

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name == ENTERED)
            machine.gacha_event.AutoShowTooltip();
        else if (name == EXITED)
            ByeBye();
    }
}
