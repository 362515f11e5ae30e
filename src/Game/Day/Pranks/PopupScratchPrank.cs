/*
 * Covers the screen with cream that stays until the player has wiped off enough of it. Started
 * prepares a dimmed background, the hidden cream and a flying cake, and CakeAnimation exchanges
 * the cake for the cream when the flight is over. From then on, the progress reported by Scratch
 * drives the popup: OnEraseProgress fades out the rest, CleanAllThisMess requests the exit, and
 * OnStateEnter finishes it.
 */
namespace Kettlorum.Game.Day;

/// <summary>
/// A prank that throws a cake at the screen. The player has to wipe off the cream before doing anything else.
/// </summary>
public sealed class PopupScratchPrank : UiPopup
{
    const string Cake = "distract_cake";
    const float FlySeconds = .5f;
    const float FadeSeconds = .5f;
    /// <summary>
    /// At .89 nothing happens yet; at .9 the remaining cream fades out by itself.
    /// </summary>
    const float RequiredWipedFraction = .9f;

    static readonly Controller flight = new Controller(Cake).State(
        "fly",
        new Clip(FlySeconds)
            .Of("cake")
            .At(0, scale: .2f, turn: -60)
            .At(FlySeconds, scale: 3, turn: 0, ease: Ease.InQuad)
            .Call(FlySeconds, $"{nameof(AnimationEventRepeater.AnimationEvent)} sfx")
    );

    SceneObject flying_cake = null!;
    SceneObject scratch = null!; // Set in Started, like the fields around it.
    Group ccg = null!;
    Group vignette = null!;
    /// <summary>
    /// Set when the fade begins. Further progress reported during that half second would otherwise
    /// start a second fade and a second exit.
    /// </summary>
    bool isWiped;

    public PopupScratchPrank()
    {
        exit_id = "";
        Register = false; // The popup below must stay visible, because it shows through where the cream is wiped off.
    }

    protected override void Started()
    {
        base.Started();
        var background = Object.AddChild("vignette");
        background.Add(Anchored.ToAllEdges());
        background.Add(new Fill(Palette.Dim.Fade(Palette.PopupDim)));
        background.Add<Touchable>();
        // Starts transparent. CakeAnimation fades it in within .33 seconds, so the screen is dark
        // before the cake arrives at .5.
        vignette = background.Add(new Group { Opacity = 0 });
        scratch = Object.AddChild("scratch");
        scratch.Active = false;
        // This group is on the parent of both the cream and the instruction, so one fade removes
        // them together.
        ccg = scratch.Add<Group>();
        var cream = scratch.AddChild("cream").Add(new Scratch("interface/season/cake-on-screen"));
        cream.Wiped += OnEraseProgress;
        scratch.Display("wheel_wipe", 34, y: -268);
        flying_cake = Object.AddChild("flight");
        flying_cake.AddChild("cake").Picture("interface/season/cake");
        flying_cake.Add(new AnimationEventRepeater { id = Cake });
        flying_cake.Add(new Animator(flight));
        AnimationEventRepeater.onAnimationEvent += OnAnimationEvent;
        Enter();
        StartRoutine(CakeAnimation());
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        AnimationEventRepeater.onAnimationEvent -= OnAnimationEvent;
    }

    IEnumerator<object?> CakeAnimation()
    {
        vignette.FadeTo(1, .33f);
        var cake = flying_cake.GetRequired<Animator>();
        // Waits one frame before the first check, then checks once per frame until the flight has
        // played through.
        do yield return null;
        while (AnimatorIsPlaying(cake));
        ChangeToScratchCard(flying_cake);
    }

    /// <summary>
    /// True during the first pass of the clip, while the count is still 0.
    /// </summary>
    static bool AnimatorIsPlaying(Animator anim) => anim.State().LoopsPlayed < 1;

    void ChangeToScratchCard(SceneObject previous_object)
    {
        previous_object.Active = false;
        scratch.Active = true;
    }

    static void OnAnimationEvent(string id, string event_id)
    {
        if (id == Cake && event_id == "sfx")
            SoundManager.instance.PlayFx("af22-pie");
    }

    /// <summary>Removes the rest of the cream when most of it has been wiped off.</summary>
    void OnEraseProgress(float progress)
    {
        if (progress < RequiredWipedFraction || isWiped)
            return;
        isWiped = true;
        ccg.FadeTo(0, FadeSeconds).Then(CleanAllThisMess);
    }

    /// <summary>
    /// Runs after the fade, when the cream is already invisible. Hiding the background as well
    /// leaves nothing of the prank over the popup below during the exit.
    /// </summary>
    void CleanAllThisMess()
    {
        vignette.Object.Active = false;
        Exit();
    }

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name == EXITED)
            ByeBye();
    }
}
