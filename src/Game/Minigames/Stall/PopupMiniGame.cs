namespace Kettlorum.Game.Minigames;

/// <summary>
/// A token game: first its title page with the rules and the way to play, then the game. To write one, derive from this, build both pages, and add it to
/// <see cref="MinigameResources"/>. The games under the stall's awning derive from <see cref="StallGame"/>.
/// </summary>
public abstract class PopupMiniGame : UiPopup
{
    public const string Play = "play";

    const float MusicVolume = .8f;
    const float FadeSeconds = .3f;

    IGameFront front = null!;
    SceneObject page = null!;

    protected PopupMiniGame() => id = PopupId.PokerMiniGame;

    /// <summary>Which of the games.</summary>
    protected abstract MiniGame Game { get; }

    /// <summary>Lies over the game's page until the player wants to play.</summary>
    private protected abstract IGameFront BuildFront(SceneObject front);

    /// <summary>Puts the game together on its page.</summary>
    private protected abstract MiniGameWindows BuildGame(SceneObject page);

    internal MiniGameManager.MiniGameDTO Entry =>
        MiniGameManager.instance.GetMiniGame(Game) ?? throw new InvalidOperationException($"games.json has no {Game}.");

    /// <summary>Seconds until the game closes.</summary>
    private protected virtual int SecondsLeft => Entry.GetETA();

    /// <summary>The game itself.</summary>
    public MiniGameWindows miniGameWindows { get; private set; } = null!;

    /// <summary>The rules. A guide may keep the player on a page.</summary>
    public SwitchScreen pages_switchscreen => front.Pages;

    /// <summary>The title page has made room for the game.</summary>
    public bool IsPlaying { get; private set; }

    protected override void Created()
    {
        Object.Add(
            new HudBalanceOverrider
            {
                canvas_visibility = HudBalanceOverrider.OverrideMode.Show,
                minigame_bar_visibility = HudBalanceOverrider.OverrideMode.Show,
                buy_buttons_visibility = HudBalanceOverrider.OverrideMode.Hide,
                sorting_order = InterfaceOrder.Popups + 1,
                force_show = true,
            }
        );
        // Nothing behind it can be pressed.
        var floor = Object.Child("floor");
        floor.Add(Anchored.ToAllEdges());
        floor.Add<Touchable>();
        page = Object.Child("game");
        page.Add(
            new Group
            {
                Opacity = 0,
                Interactable = false,
                BlocksPointer = false,
            }
        );
        miniGameWindows = BuildGame(page);
        miniGameWindows.popup_minigame = this;
        miniGameWindows.floating_message = page.Child("message", FloatingMessageFloat.Build)
            .Need<FloatingMessageFloat>();
        front = BuildFront(Object.Child("front"));
        base.Created();
    }

    protected override void Started()
    {
        base.Started();
        RealTimer.instance.onTick += OnTick;
        OnTick();
        Enter();
    }

    protected override void Disabled()
    {
        if (RealTimer.Exists)
            RealTimer.instance.onTick -= OnTick;
    }

    void OnTick()
    {
        var left = LocalizationManager.instance.GetTimeShort(SecondsLeft);
        front.TimeLeft.Text = left;
        miniGameWindows.time_left?.Text = left;
    }

    public override void OnClick(string id)
    {
        SoundManager.instance.PlayFx("ui-click");
        if (id == exit_id && !MiniGameManager.instance.IsTutoActive && miniGameWindows.CanScape)
            Exit();
        else if (id == Play && !IsPlaying)
            BeginGame();
    }

    void BeginGame()
    {
        IsPlaying = true;
        front.Open();
        page.FadeTo(1, FadeSeconds).Delay(front.OpenSeconds - FadeSeconds);
        After(
            front.OpenSeconds,
            () =>
            {
                var use = page.Need<Group>();
                use.Interactable = true;
                use.BlocksPointer = true;
            }
        );
        miniGameWindows.OnFocusMiniGame();
    }

    /// <summary>The game's own tune; without one, what plays goes on.</summary>
    void PlayMusic()
    {
        if (Entry.Tune.Length > 0)
            MiniGameManager.instance.PlayMusic(Entry.Tune, MusicVolume);
    }

    /// <summary>The store plays its own.</summary>
    protected override void OnPopupStateEnter(PopupId popup_id, string state)
    {
        base.OnPopupStateEnter(popup_id, state);
        if (popup_id == PopupId.Shop && state == EXITING)
            PlayMusic();
    }

    // In place of the base's: it neither covers what lies below nor is covered, so that prizes and the store open over it.
    protected override void OnStateEnter(string name)
    {
        if (name == EXITING)
            GameManager.PlayMusicAgain(); // Before anybody is told: the shop below may have a tune of its own.
        PopupManager.instance.TellState(id, name);
        cg.Interactable = name == ENTERED;
        if (name == ENTERING)
            PlayMusic();
        else if (name == EXITED)
        {
            OnCloseEvent?.Invoke();
            ByeBye();
        }
    }
}

/// <summary>The title page of a game.</summary>
interface IGameFront
{
    /// <summary>The rules.</summary>
    SwitchScreen Pages { get; }

    /// <summary>How long the game is still open.</summary>
    Label TimeLeft { get; }

    /// <summary>Makes room for the game.</summary>
    void Open();

    float OpenSeconds { get; }
}
