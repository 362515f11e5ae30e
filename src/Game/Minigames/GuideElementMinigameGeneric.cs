namespace Kettlorum.Game.Minigames;

/// <summary>
/// The lesson for the first visit to a token game. It leads the player to the stall, through the rules and into the
/// game, and gives them the first tokens. The first moves in the game are taught by a <see cref="MiniGameTutoState"/>.
/// </summary>
public sealed class GuideElementMinigameGeneric : GuideElement
{
    const int Hall = 0;
    const int PlayButton = 1;
    const float LookSeconds = 1;
    const float ReadSeconds = .5f;

    Button hall = null!;
    Button play = null!;

    /// <summary>True if the game's popup has been loaded, false if that has failed. Null until then.</summary>
    bool? popup_loaded;

    PopupMiniGame? minigame_popup;

    /// <summary>The part of the lesson inside the game. Null for a game that explains itself.</summary>
    MiniGameTutoState? minigameState;

    static MiniGameManager Games => MiniGameManager.instance;

    protected override void Created()
    {
        base.Created();
        hall = ButtonOver(Hall, OpenGame);
        play = ButtonOver(PlayButton, Play);
        play.Object.Add<Glowing>();
        hall.Interactable = play.Interactable = false;
        minigameState = Get<MiniGameTutoState>();
        Games.LoadAsset(isThere => popup_loaded = isThere);
    }

    /// <summary>Removes the lesson's restrictions, however the lesson ends.</summary>
    protected override void Destroyed()
    {
        if (MiniGameManager.Exists)
            Games.IsTutoActive = false;
        minigameState?.OnEnd();
    }

    internal override void GrantPresents() =>
        BalanceManager.instance.AddCurrency(
            Games.GetMiniGamePrice().currency_id,
            minigameState?.Gift ?? MiniGameTutoState.UsualGift,
            TrackingAnalManager.SOURCE_TUTO
        );

    public override void Show() => RunSteps(HallSteps());

    IEnumerator<object?> HallSteps()
    {
        Games.IsTutoActive = true;
        o_holes[Hall].Show(HoleStartScale, PopSeconds);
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
        RunSteps(RuleSteps());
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

        // An animated hand shows how to turn the pages, and the player can do the same. The hand moves along the
        // bottom, so that it doesn't cover the text.
        game.pages_switchscreen.CanSwip = true;
        var pages = game.pages_switchscreen.contentArea!;
        var x = pages.Size.X * .3f;
        var y = pages.Size.Y * -.46f;
        var hand = DraggingHand.Build(Object, pages, new(x, y), new(-x, y));
        parent.HideFakeLaca();
        yield return Wait.Until(static () => Pointer.WasReleased);
        hand.Destroy();
        yield return Wait.Seconds(ReadSeconds);
        if (!game.IsPlaying)
        {
            parent.ShowFakeLaca();
            parent.ShowLaca();
            parent.ChangeText(minigameState?.PlayText ?? "lesson_merge_play", AdminFace.Expression.INFO_SMILE);
            o_holes[PlayButton].Show(HoleStartScale, PopSeconds);
            yield return Wait.Seconds(ReadSeconds);
            play.Interactable = true;
            Offer(PlayButton);
        }
        else
            RunSteps(GameSteps());
    }

    void Play()
    {
        play.Interactable = false;
        Hide();
        minigame_popup?.OnClick(PopupMiniGame.Play);
        RunSteps(GameSteps());
    }

    IEnumerator<object?> GameSteps()
    {
        parent.ShowFakeLaca();
        yield return Wait.Seconds(LookSeconds);
        if (minigameState is not null)
            yield return minigameState.IShow(this);
        End();
    }

    /// <summary>
    /// Darkens the screen, except for a hole over what the player should use next, and shows a text. The player can
    /// press inside the hole as often as they need.
    /// </summary>
    /// <param name="hole">The index of the hole to open. All others are closed.</param>
    /// <param name="text">The ID of the text.</param>
    internal void ShowHole(int hole, string text)
    {
        parent.ShowLaca();
        parent.ChangeText(text, AdminFace.Expression.INFO_SMILE);
        for (var i = 0; i < o_holes.Count; i++)
        {
            if (i == hole)
                o_holes[i].Show(HoleStartScale, PopSeconds);
            else
                o_holes[i].Hide(HoleStartScale, 0);
            hands[i].Active = false;
        }
        parent.HideFakeLaca();
    }
}

/// <summary>Teaches the player the first moves inside a game.</summary>
public abstract class MiniGameTutoState : Component
{
    internal const int UsualGift = 10;

    /// <summary>How many tokens the player gets from the lesson.</summary>
    internal virtual int Gift => UsualGift;

    /// <summary>The ID of the text that's shown while the hand points at "Play".</summary>
    internal virtual string PlayText => "lesson_merge_play";

    /// <summary>Called when the game's popup has opened.</summary>
    public virtual void OnShowMiniGame() { }

    /// <summary>Called when the lesson is over or the player has left it.</summary>
    public virtual void OnEnd() { }

    /// <summary>The steps of the lesson inside the game.</summary>
    public abstract IEnumerator<object?> IShow(GuideElementMinigameGeneric guide);
}
