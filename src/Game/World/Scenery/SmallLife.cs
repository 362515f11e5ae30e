#pragma warning disable CS8981 // These names are fixed, small letters and all.

namespace Kettlorum.Game.World;

/// <summary>
/// Gives an animator a random state whenever the object is shown again. "Pollo Peru" is Peruvian chicken.
/// </summary>
public sealed class pollo_peru : Component
{
    protected override void Enabled() => Object.Need<Animator>().Set("state", Chance.Shared.NextSingle());
}

/// <summary>Chooses one of two animations whenever the object is shown again.</summary>
public sealed class random_loop : Component
{
    protected override void Enabled() => Object.Need<Animator>().Set("state", Chance.Shared.Next(0, 2));
}

/// <summary>
/// Starts an animation at a random point, so that neighbouring objects don't move in sync. The A key switches all of
/// them to a livelier animation.
/// </summary>
public sealed class random_init : Component
{
    Animator anim => Object.Need<Animator>();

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
/// Blinks now and then. "Parpado" means eyelid, and "helado" means ice cream, which was the first to have one.
/// </summary>
public sealed class helado_parpado : Component
{
    Animator anim => Object.Need<Animator>();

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

/// <summary>May change the animation when the current one asks for it. Most of the time it stays the same.</summary>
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
            Object.Need<Animator>().Set("state", number);
    }
}

/// <summary>A crate that contains something else each time.</summary>
public sealed class random_organic : Component
{
    const int Kinds = 5;

    public required IReadOnlyList<Picture> spr;
    public required Sprite Spr_rend;

    public void Change_organic() => Spr_rend.Picture = spr[Chance.Shared.Next(0, Kinds)];
}
