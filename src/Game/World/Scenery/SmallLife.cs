#pragma warning disable CS8981 // These names are fixed, small letters and all.

namespace Kettlorum.Game.World;

/// <summary>
/// Puts the animator into a random state each time the object appears. "Pollo Peru" means "Peru chicken" in Spanish.
/// </summary>
public sealed class pollo_peru : Component
{
    protected override void Enabled() => Object.GetRequired<Animator>().Set("state", Chance.Shared.NextSingle());
}

/// <summary>Chooses one of two animations at random each time the object appears.</summary>
public sealed class random_loop : Component
{
    protected override void Enabled() => Object.GetRequired<Animator>().Set("state", Chance.Shared.Next(0, 2));
}

/// <summary>
/// Starts an animation at a random point each time the object appears, so that neighbours don't move in sync. When the
/// player presses the A key, all these objects switch to a livelier animation.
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

/// <summary>Popcorn that fades in slowly each time the object appears.</summary>
public sealed class canchita : Component
{
    const float Seconds = 5;

    // This fades a group, and not the picture itself, because the picture is already being faded in when the player has
    // just got the decoration.
    protected override void Enabled()
    {
        var whole = Get<Group>() ?? Object.Add<Group>();
        Tweens.Kill(whole);
        whole.Opacity = 0;
        whole.FadeTo(1, Seconds);
    }
}

/// <summary>
/// Makes a decoration blink at random intervals. "Helado parpado" is Spanish for "ice cream, eyelid", because the first
/// of these decorations was an ice cream.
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

    /// <summary>Called by the animation at the end of a blink.</summary>
    public void restart() => anim.Set("parpado", false);

    static float Between(float min, float max) => min + Chance.Shared.NextSingle() * (max - min);
}

/// <summary>
/// Sometimes switches to another animation. The current animation calls <see cref="Random_ani"/> whenever it ends, but
/// usually nothing changes.
/// </summary>
public sealed class Random_Anim : Component
{
    /// <summary>The random number that was drawn last. It selects the animation.</summary>
    public int number;

    /// <summary>True if the object has a third animation.</summary>
    public bool deco;

    public void Random_ani()
    {
        number = Chance.Shared.Next(0, 7);
        if (number is 1 or 2 || number == 3 && deco)
            Object.GetRequired<Animator>().Set("state", number);
    }
}

/// <summary>
/// A crate that shows a random kind of vegetable. Its animation calls <see cref="Change_organic"/> to change the
/// vegetable.
/// </summary>
public sealed class random_organic : Component
{
    const int Kinds = 5;

    public required IReadOnlyList<Picture> spr;
    public required Sprite Spr_rend;

    public void Change_organic() => Spr_rend.Picture = spr[Chance.Shared.Next(0, Kinds)];
}
