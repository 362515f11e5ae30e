namespace Kettlorum.Game.Minigames;

/// <summary>A token game's first visit: to the stall, through its rules, and into the game. Its first tokens are a present. What is done there teaches a <see cref="MiniGameTutoState"/>.</summary>
public sealed class GuideElementMinigameGeneric : GuideElement
{
    const int Hall = 0;
    const int PlayButton = 1;
    const float LookSeconds = 1;
    const float ReadSeconds = .5f;

    Button hall = null!;
    Button play = null!;

    /// <summary>Null until the game has answered.</summary>
    bool? popup_loaded;

    PopupMiniGame? minigame_popup;

    /// <summary>Null for a game that explains itself.</summary>
    MiniGameTutoState? minigameState;

    static MiniGameManager Games => MiniGameManager.instance;

    protected override void Created()
    {
        base.Created();
        hall = ButtonOver(Hall, OpenGame);
        play = ButtonOver(PlayButton, Play);
        hall.Interactable = play.Interactable = false;
        minigameState = Get<MiniGameTutoState>();
        Games.LoadAsset(isThere => popup_loaded = isThere);
    }

    /// <summary>However it ends: the player may do as he likes.</summary>
    protected override void Destroyed()
    {
        if (MiniGameManager.Exists)
            Games.IsTutoActive = false;
        minigameState?.OnEnd();
    }

    internal override void Give() =>
        BalanceManager.instance.AddCurrency(
            Games.GetMiniGamePrice().currency_id,
            minigameState?.Gift ?? MiniGameTutoState.UsualGift,
            TrackingAnalManager.SOURCE_TUTO
        );

    public override void Show() => Teach(HallSteps());

    IEnumerator<object?> HallSteps()
    {
        Games.IsTutoActive = true;
        o_holes[Hall].Show(Pop, PopSeconds);
        yield return Wait.Seconds(LookSeconds);
        yield return Wait.Until(() => popup_loaded is not null);
        if (popup_loaded == false)
            yield break;
        hall.Interactable = true;
        Offer(Hall);
    }

    void OpenGame()
    {
        hall.Interactable = false;
        Hide();
        Teach(RuleSteps());
    }

    IEnumerator<object?> RuleSteps()
    {
        parent.ShowFakeLaca();
        parent.OnElementEnd();
        Games.ShowPopup(popup => minigame_popup = popup?.Get<PopupMiniGame>());
        if (minigame_popup is not { } game)
            yield break;
        minigameState?.OnShowMiniGame();
        yield return null;
        game.pages_switchscreen.CanSwip = false;
        yield return Wait.Seconds(LookSeconds);

        // The hand turns the pages, and so may he. It goes along their foot, for there is something to be read above.
        game.pages_switchscreen.CanSwip = true;
        var pages = game.pages_switchscreen.contentArea!;
        var far = pages.Size.X * .3f;
        var foot = pages.Size.Y * -.46f;
        var hand = DraggingHand.Build(Object, pages, new(far, foot), new(-far, foot));
        parent.HideFakeLaca();
        yield return Wait.Until(static () => Pointer.WasReleased);
        hand.Destroy();
        yield return Wait.Seconds(ReadSeconds);
        if (!game.IsPlaying)
        {
            parent.ShowFakeLaca();
            parent.ShowLaca();
            parent.ChangeText(minigameState?.PlayText ?? "lesson_merge_play", AdminFace.Expression.INFO_SMILE);
            o_holes[PlayButton].Show(Pop, PopSeconds);
            yield return Wait.Seconds(ReadSeconds);
            play.Interactable = true;
            Offer(PlayButton);
        }
        else
            Teach(GameSteps());
    }

    void Play()
    {
        play.Interactable = false;
        Hide();
        minigame_popup?.OnClick(PopupMiniGame.Play);
        Teach(GameSteps());
    }

    IEnumerator<object?> GameSteps()
    {
        parent.ShowFakeLaca();
        yield return Wait.Seconds(LookSeconds);
        if (minigameState is not null)
            yield return minigameState.IShow(this);
        End();
    }

    /// <summary>What the player may touch, and what is said of it. Unlike a button, it may be tried as often as he needs.</summary>
    /// <param name="hole">Which of its holes; the others close.</param>
    /// <param name="text">Which text.</param>
    internal void Point(int hole, string text)
    {
        parent.ShowLaca();
        parent.ChangeText(text, AdminFace.Expression.INFO_SMILE);
        for (var i = 0; i < o_holes.Count; i++)
        {
            if (i == hole)
                o_holes[i].Show(Pop, PopSeconds);
            else
                o_holes[i].Hide(Pop, 0);
            hands[i].Active = false;
        }
        parent.HideFakeLaca();
    }
}

/// <summary>Teaches the first moves inside a game.</summary>
public abstract class MiniGameTutoState : Component
{
    internal const int UsualGift = 10;

    /// <summary>The first tokens.</summary>
    internal virtual int Gift => UsualGift;

    /// <summary>Said while the hand points at "Play".</summary>
    internal virtual string PlayText => "lesson_merge_play";

    /// <summary>The game's popup has come.</summary>
    public virtual void OnShowMiniGame() { }

    /// <summary>The lesson is over, or was left.</summary>
    public virtual void OnEnd() { }

    /// <summary>The steps themselves.</summary>
    public abstract IEnumerator<object?> IShow(GuideElementMinigameGeneric guide);
}
