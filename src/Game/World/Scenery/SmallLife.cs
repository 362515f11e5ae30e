#pragma warning disable CS8981 // These names are fixed, small letters and all.

namespace Kettlorum.Game.World;

/// <summary>
/// Sets the animator to a random state whenever the object is shown again. "Pollo Peru" means Peruvian chicken.
/// </summary>
public sealed class pollo_peru : Component
{
    protected override void Enabled() => Object.GetRequired<Animator>().Set("state", Chance.Shared.NextSingle());
}

/// <summary>Chooses one of two animations whenever the object is shown again.</summary>
public sealed class random_loop : Component
{
    protected override void Enabled() => Object.GetRequired<Animator>().Set("state", Chance.Shared.Next(0, 2));
}

/// <summary>
/// Starts an animation at a random point, so that neighbouring objects don't move in sync. The A key switches all of
/// them to a livelier animation.
/// </summary>
public sealed class random_init : Component
{
    Animator anim => Object.GetRequired<Animator>();

    protected override void Enabled() => anim.Play(anim.State().Name, from: Chance.Shared.NextSingle());

    protected override void Step()
    {
        if (Keys.WasPressed(Key.A))
            anim.Set("state", 1);
    }
}

/// <summary>Popcorn that appears slowly whenever the object is shown again.</summary>
public sealed class canchita : Component
{
    const float Seconds = 5;

    // This needs a group of its own, because the picture itself is faded when the player gets the decoration.
    protected override void Enabled()
    {
        var whole = Get<Group>() ?? Object.Add<Group>();
        Tweens.Kill(whole);
        whole.Opacity = 0;
        whole.FadeTo(1, Seconds);
    }
}

/// <summary>
/// Makes a decoration blink now and then. "Helado parpado" means "ice cream, eyelid": an ice cream was the first
/// decoration that blinked.
/// </summary>
public sealed class helado_parpado : Component
{
    Animator anim => Object.GetRequired<Animator>();

    protected override void Enabled()
    {
        CancelCalls();
        anim.Set("parpado", false);
        After(Between(1, 5), parpadeo);
    }

    public void parpadeo()
    {
        anim.Set("parpado", true);
        After(Between(2, 6), parpadeo);
    }

    /// <summary>Called by the animation when the eyes have been shut for a moment.</summary>
    public void restart() => anim.Set("parpado", false);

    static float Between(float least, float most) => least + Chance.Shared.NextSingle() * (most - least);
}

/// <summary>
/// Occasionally switches to another animation. The current animation calls <see cref="Random_ani"/> at its end, but
/// most of the time nothing changes.
/// </summary>
public sealed class Random_Anim : Component
{
    /// <summary>The last random number.</summary>
    public int number;

    /// <summary>True if the object has a third animation to change to.</summary>
    public bool deco;

    public void Random_ani()
    {
        number = Chance.Shared.Next(0, 7);
        if (number is 1 or 2 || number == 3 && deco)
            Object.GetRequired<Animator>().Set("state", number);
    }
}

/// <summary>
/// A crate whose vegetables change at random. The animation calls <see cref="Change_organic"/> for that.
/// </summary>
public sealed class random_organic : Component
{
    const int Kinds = 5;

    public required IReadOnlyList<Picture> spr;
    public required Sprite Spr_rend;

    public void Change_organic() => Spr_rend.Picture = spr[Chance.Shared.Next(0, Kinds)];
}
