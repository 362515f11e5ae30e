namespace Kettlorum.Game.Minigames;

/// <summary>
/// The popup of a token game: first a title page with the rules, then the game. To add a game, derive from this class,
/// build both parts, and add the new class to <see cref="MinigameResources"/>. Games whose title page looks like the
/// stall derive from <see cref="StallGame"/>.
/// </summary>
public abstract class PopupMiniGame : UiPopup
{
    public const string Play = "play";

    const float MusicVolume = .8f;
    const float FadeSeconds = .3f;

    IGameFront front = null!;
    SceneObject page = null!;

    protected PopupMiniGame() => id = PopupId.PokerMiniGame;

    protected abstract MiniGame Game { get; }

    /// <summary>Builds the title page, which covers the game until the player starts it.</summary>
    private protected abstract IGameFront BuildFront(SceneObject front);

    private protected abstract MiniGameWindows BuildGame(SceneObject page);

    internal MiniGameManager.MiniGameDTO Entry =>
        MiniGameManager.instance.GetMiniGame(Game)
        ?? throw new InvalidOperationException($"games.json has no entry for '{Game}', so its popup can't be opened.");

    /// <summary>Seconds until the game closes.</summary>
    private protected virtual int SecondsLeft => Entry.GetETA();

    /// <summary>The game itself.</summary>
    public MiniGameWindows miniGameWindows { get; private set; } = null!;

    /// <summary>The pages with the rules. A guide can keep the player on one of them.</summary>
    public SwitchScreen pages_switchscreen => front.Pages;

    /// <summary>True once the player has left the title page.</summary>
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
        // Blocks input to everything behind the popup.
        var floor = Object.AddChild("floor");
        floor.Add(Anchored.ToAllEdges());
        floor.Add<Touchable>();
        page = Object.AddChild("game");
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
        miniGameWindows.floating_message = page.AddChild("message", FloatingMessageFloat.Build)
            .GetRequired<FloatingMessageFloat>();
        front = BuildFront(Object.AddChild("front"));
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
                var group = page.GetRequired<Group>();
                group.Interactable = true;
                group.BlocksPointer = true;
            }
        );
        miniGameWindows.OnFocusMiniGame();
    }

    /// <summary>Plays the game's own music. If it has none, the previous music continues.</summary>
    void PlayMusic()
    {
        if (Entry.Tune.Length > 0)
            MiniGameManager.instance.PlayMusic(Entry.Tune, MusicVolume);
    }

    /// <summary>Plays the game's music again when the store closes, because the store has its own.</summary>
    protected override void OnPopupStateEnter(PopupId popup_id, string state)
    {
        base.OnPopupStateEnter(popup_id, state);
        if (popup_id == PopupId.Shop && state == EXITING)
            PlayMusic();
    }

    // Replaces the base method, because this popup neither hides the popups below it nor is hidden by others. Prizes
    // and the store can open on top of it.
    protected override void OnStateEnter(string name)
    {
        if (name == EXITING)
            // Must come before the state is reported, because that may make the shop below this popup start its own
            // music.
            GameManager.PlayMusicAgain();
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
    /// <summary>The pages with the rules.</summary>
    SwitchScreen Pages { get; }

    /// <summary>Shows the time until the game closes.</summary>
    Label TimeLeft { get; }

    /// <summary>Removes the title page with an animation, so that the game becomes visible.</summary>
    void Open();

    float OpenSeconds { get; }
}
