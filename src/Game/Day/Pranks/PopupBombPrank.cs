/*
 * Swaps the SUPER prizes and plays a bomb animation over them. Started builds the pictures in a
 * hidden object and changes the prizes, and OnStateEnter shows that object once the popup has
 * entered. The clip drives the rest: its calls come back through the shared event of
 * AnimationEventRepeater, first for the sound, then for the exit.
 */
namespace Kettlorum.Game.Day;

/// <summary>
/// A prank that interrupts the carousel: a bomb hops onto the three SUPER prizes, which otherwise only change once a
/// day, and replaces them with new ones. The carousel only continues when the popup has closed.
/// </summary>
public sealed class PopupBombPrank : UiPopup
{
    const string Bomb = "bomb-prank";
    /// <summary>
    /// Seconds into the clip. The bomb lands at 1, so this must stay above 1 to keep the keys in
    /// order. The last key that depends on it is at 1.1 + .8 = 1.9, which leaves the message alone
    /// on screen until EndAt.
    /// </summary>
    const float BurstAt = 1.1f;
    const float EndAt = 2.4f;

    /// <summary>
    /// Must be declared before the controller: static fields are initialized in textual order, and
    /// the clip reads this value while it is being built.
    /// </summary>
    static readonly Vector2 prizes = new(-110, 176);

    static readonly Controller controller = new Controller(Bomb).State(
        "bomb",
        new Clip(EndAt)
            .Of("bomb")
            .At(0, x: -560, y: -120, turn: -40)
            .At(.4f, x: -330, y: 60, ease: Ease.OutQuad)
            .At(.7f, x: -220, y: -20, turn: 10, ease: Ease.InQuad)
            .At(1, x: prizes.X, y: prizes.Y, turn: 0, ease: Ease.OutQuad)
            .At(BurstAt, scale: 1)
            .At(BurstAt + .15f, scale: 1.3f)
            .At(BurstAt + .5f, opacity: 1)
            .At(BurstAt + .7f, opacity: 0)
            .Of("burst")
            .At(0, scale: 0)
            .At(BurstAt, scale: 0)
            .At(BurstAt + .2f, scale: 1, opacity: 1, ease: Ease.OutBack)
            .At(BurstAt + .6f, opacity: 1)
            .At(BurstAt + .8f, opacity: 0)
            .Of("news")
            .At(0, scale: 0)
            .At(BurstAt + .1f, scale: 0)
            .At(BurstAt + .4f, scale: 1, ease: Ease.OutBack)
            .Call(BurstAt, GetEventName("sfx"))
            .Call(EndAt, GetEventName("exit"))
    );

    SceneObject bomb = null!; // Set in Started.

    public PopupBombPrank()
    {
        exit_id = "";
        Register = false; // The carousel must stay visible, because the prank changes it.
    }

    protected override void Started()
    {
        base.Started();
        Object.DimScreen();
        bomb = Object.AddChild("show");
        bomb.Active = false;
        var burst = bomb.AddChild("burst");
        burst.Position = prizes;
        burst.Picture("interface/season/burst", 460);
        bomb.AddChild("bomb").Picture("interface/season/bomb", 130);
        var message = bomb.AddChild("news");
        message.Y = -10;
        message.Display("mod_change_supers_desc", 40);
        bomb.Add(new AnimationEventRepeater { id = Bomb });
        bomb.Add(new Animator(controller));
        Enter();
        // The prizes change here, not at the burst, so the change doesn't depend on how far the
        // animation gets.
        TokenEventManager.instance.GetTokenEvent().ChangeSuperPrizes();
        AnimationEventRepeater.onAnimationEvent += OnAnimationEvent;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        // The event is static, so without this it would keep a reference to the destroyed popup
        // and go on calling it.
        AnimationEventRepeater.onAnimationEvent -= OnAnimationEvent;
    }

    void OnAnimationEvent(string id, string event_id)
    {
        if (id != Bomb)
            return;
        if (event_id == "sfx")
            SoundManager.instance.PlayFx("af22-bomb");
        if (event_id == "exit")
            Exit();
    }

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name == ENTERED)
            bomb.Active = true;
        if (name == EXITED)
            ByeBye();
    }

    /// <summary>
    /// Joins a method name and its argument, for example "AnimationEvent sfx". OnAnimationEvent
    /// then receives only "sfx" as its event_id.
    /// </summary>
    static string GetEventName(string eventId) => $"{nameof(AnimationEventRepeater.AnimationEvent)} {eventId}";
}
