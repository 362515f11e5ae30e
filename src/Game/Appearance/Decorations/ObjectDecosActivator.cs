namespace Kettlorum.Game.Appearance;

/// <summary>
/// The decorations that become visible with one decoration level of a cafe. On the decoration screen, those of the next
/// level flicker, to show the player what they can buy. During a working day, only decorations that the player owns
/// exist, so this component removes itself.
/// </summary>
public sealed class ObjectDecosActivator : Component
{
    const float PreviewOpacity = .5f;
    const float RevealSeconds = .1f;
    const float PoofSeconds = .7f;
    const float AfterglowSeconds = 3;

    /// <summary>The id of the item whose upgrade level is the decoration level of the cafe.</summary>
    public string beauty_id = "";

    /// <summary>The decoration level that reveals this group.</summary>
    public int level;

    /// <summary>True once the player owns this group. It's then permanently visible.</summary>
    public bool is_enable;

    /// <summary>True if this group belongs to the next level that the player can buy.</summary>
    public bool is_next_unlock;

    /// <summary>True while the group keeps flickering.</summary>
    public bool flicker;

    public float timeFlicker = .5f;
    public float wait_timeout_flicker = .4f;

    Sprite[] spritesDecos = [];
    Animator[] animators = [];
    Particles[] particles = [];

    /// <summary>
    /// The opacity of each picture when it's fully visible. The key is the picture's name followed by its index.
    /// </summary>
    readonly Dictionary<string, float> alpha_Sprites_dict = [];

    /// <summary>The particle effects that were added when the group was last revealed.</summary>
    readonly List<SceneObject> particles_content = [];

    float Particle_duration;
    Routine? corrutine_flicker;

    int BeautyLevel => SpotManager.instance.GetItem(beauty_id)?.GetLevel(LevelManager.instance.Stage) ?? 0;
    bool IsNext => BeautyLevel + 1 == level;

    protected override void Started()
    {
        if (!DayKind.Today.ShowsDecorationsToCome)
        {
            Remove();
            return;
        }
        is_enable = GuideManager.instance.CurrentGuide() != GuideManager.GuideId.Decos_P2 && BeautyLevel >= level;
        if (DecosHudManager.Current is { } hud)
        {
            hud.OnPreview_action += Preview;
            hud.OnBuyDeco += Cancel_Flicker;
        }
        if (CurtainManager.Exists)
            CurtainManager.instance.onCurtainOpen += Flicker;
        InitialConfigDecos();
    }

    protected override void Destroyed()
    {
        if (CurtainManager.Exists)
            CurtainManager.instance.onCurtainOpen -= Flicker;
        if (DecosHudManager.Current is not { } hud)
            return;
        hud.OnPreview_action -= Preview;
        hud.OnBuyDeco -= Cancel_Flicker;
    }

    public void InitialConfigDecos()
    {
        foreach (var child in Object.Children)
            child.Active = true;
        spritesDecos = [.. Object.All<Sprite>()];
        animators = [.. Object.All<Animator>()];
        particles = [.. Object.All<Particles>()];
        is_next_unlock = IsNext;
        for (var i = 0; i < spritesDecos.Length; i++)
        {
            var sprite = spritesDecos[i];
            sprite.Object.Active = true;
            alpha_Sprites_dict[NameOf(i)] = sprite.Tint.A;
            if (is_next_unlock)
                Show(sprite, PreviewOpacity);
            else if (!is_enable)
                Show(sprite, 0);
        }
        foreach (var animator in animators)
            animator.IsOn = is_enable;
        if (is_enable)
            return;
        foreach (var particle in particles)
            particle.Object.Active = false;
    }

    string NameOf(int i) => spritesDecos[i].Object.Name + i;

    static void Show(Sprite sprite, float opacity) => sprite.Tint = sprite.Tint with { A = opacity };

    void Fade(int i, bool isSeen, float seconds)
    {
        var sprite = spritesDecos[i];
        Tweens.Kill(sprite);
        var opacity = isSeen ? alpha_Sprites_dict.GetValueOrDefault(NameOf(i), 1) : 0;
        Tweens.To(sprite, () => sprite.Tint.A, value => Show(sprite, value), opacity, seconds);
    }

    /// <summary>
    /// Starts to flicker if this group belongs to the next level. Called when the curtain has opened, or when the
    /// previous level has been bought.
    /// </summary>
    public void Flicker()
    {
        CurtainManager.instance.onCurtainOpen -= Flicker;
        if (!is_next_unlock || corrutine_flicker is { IsRunning: true })
            return;
        flicker = true;
        foreach (var sprite in spritesDecos)
            Tweens.Kill(sprite);
        corrutine_flicker = StartRoutine(FlickerCorrutine());
    }

    IEnumerator<object?> FlickerCorrutine()
    {
        while (flicker)
        {
            for (var i = 0; i < spritesDecos.Length; i++)
                Fade(i, isSeen: true, timeFlicker);
            yield return Wait.Seconds(timeFlicker);
            for (var i = 0; i < spritesDecos.Length; i++)
                Fade(i, isSeen: false, timeFlicker);
            yield return Wait.Seconds(timeFlicker + wait_timeout_flicker);
        }
    }

    public void Cancel_Flicker() => flicker = false;

    /// <summary>
    /// Shows or hides a group that the player doesn't own yet. It's hidden while the player has hidden the screen's
    /// buttons to look at the cafe.
    /// </summary>
    public void Preview(bool action)
    {
        if (is_enable)
            return;
        foreach (var sprite in spritesDecos)
            sprite.IsOn = action;
    }

    /// <summary>
    /// Called when a level has been bought. Reveals the group if it belongs to that level, and makes it flicker if it
    /// belongs to the next.
    /// </summary>
    public void UnlockDecos()
    {
        if (is_enable)
            return;
        corrutine_flicker?.Stop();
        corrutine_flicker = null;
        if (IsNext)
        {
            is_next_unlock = true;
            Flicker();
        }
        if (BeautyLevel < level)
            return;
        is_enable = true;
        is_next_unlock = false;
        for (var i = 0; i < spritesDecos.Length; i++)
            Fade(i, isSeen: true, RevealSeconds);
        foreach (var animator in animators)
            animator.IsOn = true;
        foreach (var particle in particles)
        {
            particle.Object.Active = true;
            particle.Restart();
        }
        foreach (var sprite in spritesDecos)
            if (!sprite.Glow && sprite.Picture.Size.X > 0)
                Sparkle(sprite);
        SoundManager.instance.PlayFx("ui-chest-prize-open");
        corrutine_flicker = StartRoutine(DestroyParticles());
    }

    void Sparkle(Sprite sprite)
    {
        var effect = SceneObject.Build<DecorationParticle>(
            "reveal",
            MapTileDecosConfig.instance.Deco_ani_lock,
            at: sprite.Object.WorldPosition
        );
        effect.ConfigParticle(sprite);
        Particle_duration = effect.stars_duration;
        particles_content.Add(effect.Object);
    }

    IEnumerator<object?> DestroyParticles()
    {
        yield return Wait.Seconds(PoofSeconds);
        SoundManager.instance.PlayFx("ui-popup-open");
        yield return Wait.Seconds(Particle_duration + AfterglowSeconds);
        foreach (var effect in particles_content)
            effect.Destroy();
        particles_content.Clear();
    }
}

/// <summary>Marks an object of a cafe that decorations mustn't cover.</summary>
public sealed class ObjectDecosBan : Component;

/// <summary>Marks a particle effect that belongs to a decoration.</summary>
public sealed class DecosParticle : Component;
