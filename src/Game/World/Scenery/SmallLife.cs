#pragma warning disable CS8981 // These names are fixed, small letters and all.

namespace Kettlorum.Game.World;

/// <summary>Gives an animator a mood of its own whenever it is seen again. The name is Peruvian chicken.</summary>
public sealed class pollo_peru : Component
{
    protected override void Enabled() => Object.Need<Animator>().Set("state", Chance.Shared.NextSingle());
}

/// <summary>Chooses one of two ways to move whenever it is seen again.</summary>
public sealed class random_loop : Component
{
    protected override void Enabled() => Object.Need<Animator>().Set("state", Chance.Shared.Next(0, 2));
}

/// <summary>Begins somewhere in the middle, so that neighbours do not move as one. The key A makes all of them lively.</summary>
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

/// <summary>Popcorn that comes slowly, whenever it is seen again.</summary>
public sealed class canchita : Component
{
    const float Seconds = 5;

    // Its own group, for whoever reveals the decoration fades the picture itself.
    protected override void Enabled()
    {
        var whole = Get<Group>() ?? Object.Add<Group>();
        Tweens.Kill(whole);
        whole.Opacity = 0;
        whole.FadeTo(1, Seconds);
    }
}

/// <summary>Blinks now and then. "Parpado" is the eyelid, and the first to have one was an ice cream.</summary>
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

    /// <summary>Called when the eyes have been shut for a moment.</summary>
    public void restart() => anim.Set("parpado", false);

    static float Between(float least, float most) => least + Chance.Shared.NextSingle() * (most - least);
}

/// <summary>Looks another way when its animation asks for it. Mostly it goes on as it was.</summary>
public sealed class Random_Anim : Component
{
    /// <summary>The last draw.</summary>
    public int number;

    /// <summary>Whether it knows a third way.</summary>
    public bool deco;

    public void Random_ani()
    {
        number = Chance.Shared.Next(0, 7);
        if (number is 1 or 2 || number == 3 && deco)
            Object.Need<Animator>().Set("state", number);
    }
}

/// <summary>A crate out of which comes something else each time.</summary>
public sealed class random_organic : Component
{
    const int Kinds = 5;

    public required IReadOnlyList<Picture> spr;
    public required Sprite Spr_rend;

    public void Change_organic() => Spr_rend.Picture = spr[Chance.Shared.Next(0, Kinds)];
}
