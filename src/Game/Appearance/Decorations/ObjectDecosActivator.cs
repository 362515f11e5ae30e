namespace Kettlorum.Game.Appearance;

/// <summary>
/// A group of decorations that a level of a cafe's beauty reveals. On the decoration screen the next group shimmers, so that the player sees what
/// he would buy. In a working day only those that he has are there, and this has nothing to do.
/// </summary>
public sealed class ObjectDecosActivator : Component
{
    const float Glimpse = .5f;
    const float RevealSeconds = .1f;
    const float PoofSeconds = .7f;
    const float AfterglowSeconds = 3;

    /// <summary>The spot whose level says how beautiful the cafe is.</summary>
    public string beauty_id = "";

    /// <summary>The level that reveals it.</summary>
    public int level;

    /// <summary>The player has it: it is revealed.</summary>
    public bool is_enable;

    /// <summary>It is the decoration that could be bought now.</summary>
    public bool is_next_unlock;

    /// <summary>It goes on shimmering.</summary>
    public bool flicker;

    public float timeFlicker = .5f;
    public float wait_timeout_flicker = .4f;

    Sprite[] spritesDecos = [];
    Animator[] animators = [];
    Particles[] particles = [];

    /// <summary>How opaque each picture is when it is revealed, by its name and number.</summary>
    readonly Dictionary<string, float> alpha_Sprites_dict = [];

    /// <summary>The stars and puffs of the last reveal.</summary>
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
        (spritesDecos, animators, particles) = (
            [.. Object.All<Sprite>()],
            [.. Object.All<Animator>()],
            [.. Object.All<Particles>()]
        );
        is_next_unlock = IsNext;
        for (var i = 0; i < spritesDecos.Length; i++)
        {
            var sprite = spritesDecos[i];
            sprite.Object.Active = true;
            alpha_Sprites_dict[NameOf(i)] = sprite.Tint.A;
            if (is_next_unlock)
                Show(sprite, Glimpse);
            else if (!is_enable)
                Show(sprite, 0);
        }
        foreach (var animator in animators)
            animator.IsOn = is_enable;
        if (is_enable)
            return;
        foreach (var cloud in particles)
            cloud.Object.Active = false;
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

    /// <summary>The curtain has opened, or the level before was bought.</summary>
    public void Flicker()
    {
        CurtainManager.instance.onCurtainOpen -= Flicker;
        if (!is_next_unlock || corrutine_flicker is { IsRunning: true })
            return;
        flicker = true;
        foreach (var sprite in spritesDecos)
            Tweens.Kill(sprite);
        corrutine_flicker = Run(FlickerCorrutine());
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

    /// <summary>The player looks at the cafe as it is, or goes on decorating.</summary>
    public void Preview(bool action)
    {
        if (is_enable)
            return;
        foreach (var sprite in spritesDecos)
            sprite.IsOn = action;
    }

    /// <summary>A level was bought: shows itself if that was its own, and shimmers if it is next.</summary>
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
        foreach (var cloud in particles)
        {
            cloud.Object.Active = true;
            cloud.Restart();
        }
        foreach (var sprite in spritesDecos)
            if (!sprite.Glow && sprite.Picture.Size.X > 0)
                Sparkle(sprite);
        SoundManager.instance.PlayFx("ui-chest-prize-open");
        corrutine_flicker = Run(DestroyParticles());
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

/// <summary>Marks a thing of a cafe that no decoration may cover.</summary>
public sealed class ObjectDecosBan : Component;

/// <summary>Marks a cloud of particles that belongs to a decoration.</summary>
public sealed class DecosParticle : Component;
