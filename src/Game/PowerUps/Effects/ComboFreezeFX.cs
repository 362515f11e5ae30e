namespace Kettlorum.Game.PowerUps;

/// <summary>
/// Covers the combo bar with ice. The ice thaws while the power-up runs out, and can be heard shortly before the end.
/// </summary>
public sealed class ComboFreezeFX : PowerUpFX
{
    const float ThawSeconds = 2.5f;
    const float PictureSeconds = .15f;

    /// <summary>
    /// The index of the ice among the combo's children, which puts it in front of the bar but behind the number.
    /// </summary>
    const int AmongCombo = 2;

    /// <summary>The name of the animation in which the bar freezes.</summary>
    public string congelar = "congelar";

    /// <summary>The name of the animation in which the bar thaws.</summary>
    public string descongelar = "descongelar";

    bool animating_start = true;
    bool playedEndSound;

    /// <summary>
    /// The game time at which the power-up was activated. Once the bar is frozen, this is the number of seconds that
    /// freezing took instead.
    /// </summary>
    double start_duration = -1;

    Animator animator => Object.GetRequired<Animator>();

    internal static void Build(SceneObject root)
    {
        root.AddChild("ice").Add(new Sprite("power/ice", new("1")));
        root.Add(
            new Animator(
                new Controller("ice")
                    .State(
                        "congelar",
                        new Clip(3 * PictureSeconds)
                            .Of("ice")
                            .At(0, state: "1")
                            .At(PictureSeconds, state: "2")
                            .At(2 * PictureSeconds, state: "3")
                            .Call(3 * PictureSeconds, nameof(StartAnimationEnded))
                    )
                    .State(
                        "descongelar",
                        new Clip(1).Of("ice").At(0, state: "3").At(.6f, state: "4").At(.85f, state: "5")
                    )
            )
        );
        root.Add(new ComboFreezeFX());
    }

    public override PowerUpFX Instantiate(PowerUpLogic logic)
    {
        var combo = HudManager.Current?.hud_combo?.Object ?? logic.Object;
        var ice = SceneObject.Build<ComboFreezeFX>("ice", Build, combo);
        ice.Object.SiblingIndex = Math.Min(AmongCombo, combo.Children.Count - 1);
        ice.Object.Active = false;
        return ice;
    }

    public void OnActivated()
    {
        Object.Active = true;
        animator.Speed = 1;
        animating_start = true;
        start_duration = Time.Now;
        playedEndSound = false;
        animator.Play(congelar);
    }

    public void OnDeactivated() => Object.Active = false;

    /// <summary>Called when the bar is completely frozen.</summary>
    public void StartAnimationEnded()
    {
        if (!animating_start)
            return;
        animating_start = false;
        start_duration = Time.Now - start_duration;
    }

    /// <param name="time">The seconds that have passed, out of <paramref name="total_time"/>.</param>
    public void OnTimeElapsed(float time, float total_time)
    {
        if (animating_start)
            return;
        animator.Speed = 0;
        animator.Play(descongelar, from: Math.Clamp((time - (float)start_duration) / total_time, 0, 1));
        if (playedEndSound || total_time - time >= ThawSeconds)
            return;
        playedEndSound = true;
        SoundManager.instance.PlayFx("pw-freeze-end");
    }
}
