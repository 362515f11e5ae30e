namespace Kettlorum.Game.Appearance;

/// <summary>
/// Animates the parts of a decoration. Most animations start at a random moment, so that no two flags wave in step.
/// </summary>
static class OrnamentMoves
{
    /// <summary>The speed of a lively animation, relative to a calm one.</summary>
    const float Lively = 1.6f;

    /// <param name="place">The object that gets the animation.</param>
    /// <param name="path">The name of the child object that moves.</param>
    /// <param name="sprite">The picture of the part, or null if several parts move together.</param>
    internal static void AddAnimation(SceneObject place, string path, Sprite? sprite, DecorationTable.Move move)
    {
        if (move.Blinks && sprite is not null)
        {
            sprite.Object.Add(new Animator(Eyes));
            sprite.Object.Add<helado_parpado>();
        }
        switch (move.As)
        {
            case "rot_platform":
                AddRotation<rot_platform>(place);
                return;
            case "rot_platform_2":
                AddRotation<rot_platform_2>(place);
                return;
            case "canchita":
                place.Add<canchita>();
                return;
            case "Random_Anim":
                place.Add(new Animator(Lookout(path)));
                place.Add(new Random_Anim { deco = true });
                return;
            case "random_organic" when sprite is { Look.Colours: var colours }:
                place.Add(
                    new random_organic
                    {
                        spr =
                        [
                            .. move.Frames!.Select(state =>
                                Pictures.Get(sprite.Picture.Name, new(state) { Colours = colours })
                            ),
                        ],
                        Spr_rend = sprite,
                    }
                );
                break;
        }
        if (ClipOf(path, move) is not { } clip)
            return;
        place.Add(new Animator(Restless(clip)));
        if (move.As == "random_loop")
            place.Add<random_loop>();
        else if (move.Frames is not null && move.As == "")
            place.Add<pollo_peru>();
        else
            place.Add<random_init>();
    }

    static void AddRotation<T>(SceneObject place)
        where T : Component, new()
    {
        place.Add<Motor>();
        place.Add<T>();
    }

    /// <summary>Animates eyes: they're open, and close for a moment to blink.</summary>
    static Controller Eyes =>
        new Controller("eyes")
            .State("open", new Clip(0).At(0, state: "open"))
            .When("parpado")
            .To("shut")
            .State("shut", new Clip(.16f).At(0, state: "shut").Call(.15f, nameof(helado_parpado.restart)))
            .Unless("parpado")
            .To("open");

    /// <summary>Plays a clip at normal speed. While the parameter "state" is 1, plays it faster.</summary>
    static Controller Restless(Clip clip) =>
        new Controller("ornament")
            .State("calm", clip)
            .Above("state", .5f)
            .To("lively")
            .State("lively", clip, Lively)
            .Below("state", .5f)
            .To("calm");

    /// <summary>
    /// The animations of a lookout, who looks straight ahead and, now and then, to the left, to the right or up.
    /// </summary>
    static Controller Lookout(string path)
    {
        const float seconds = 2.4f;
        return new Controller("lookout")
            .State("ahead", Glance(0))
            .Is("state", 1)
            .To("left")
            .Is("state", 2)
            .To("right")
            .Is("state", 3)
            .To("up")
            .State("left", Glance(16))
            .Is("state", 2)
            .To("right")
            .Is("state", 3)
            .To("up")
            .State("right", Glance(-14))
            .Is("state", 1)
            .To("left")
            .Is("state", 3)
            .To("up")
            .State("up", Glance(28))
            .Is("state", 1)
            .To("left")
            .Is("state", 2)
            .To("right");

        Clip Glance(float turn) =>
            new Clip(seconds, loops: true)
                .Of(path)
                .At(0, turn: 0)
                .At(.25f, turn: turn, ease: Ease.OutBack)
                .At(1.5f, turn: turn)
                .At(1.8f, turn: 0)
                .Call(seconds, nameof(Random_Anim.Random_ani));
    }

    static Clip? ClipOf(string path, DecorationTable.Move move)
    {
        var s = move.Seconds;
        if (move.Turn > 0)
            return New(360 / move.Turn).At(0, turn: 0).At(360 / move.Turn, turn: -360, ease: Ease.Linear);
        if (move.Swing != 0)
            return Sway((clip, at, fraction, ease) => clip.At(at, turn: fraction * move.Swing, ease: ease));
        if (move.Bob != 0)
            return Sway((clip, at, fraction, ease) => clip.At(at, y: fraction * move.Bob, ease: ease));
        if (move.Slide != 0)
            return Sway((clip, at, fraction, ease) => clip.At(at, x: fraction * move.Slide, ease: ease));
        if (move.Beat != 0)
            return New(s).At(0, scale: 1).At(s * .25f, scale: 1 + move.Beat, ease: Ease.OutQuad).At(s * .6f, scale: 1);
        if (move.Tips != 0)
            return New(s)
                .At(0, turn: 0)
                .At(s * .6f, turn: 0)
                .At(s * .7f, turn: -move.Tips)
                .At(s * .8f, turn: 0, ease: Ease.OutBounce);
        if (move.Rise != 0)
            return New(s)
                .At(0, y: -move.Rise)
                .At(.5f, y: 0, ease: Ease.OutBack)
                .At(s - .6f, y: 0)
                .At(s - .2f, y: -move.Rise)
                .Call(0, nameof(random_organic.Change_organic));
        if (move.Frames is not { } frames)
            return null;
        var frameClip = New(s * frames.Length);
        for (var i = 0; i < frames.Length; i++)
            frameClip.At(i * s, state: frames[i]);
        return frameClip;

        Clip New(float seconds) => new Clip(seconds, loops: true).Of(path);

        Clip Sway(Func<Clip, float, float, Ease, Clip> addKeyframe)
        {
            var clip = addKeyframe(New(s), 0, 0, Ease.Linear);
            addKeyframe(clip, s / 4, 1, Ease.OutSine);
            addKeyframe(clip, s * 3 / 4, -1, Ease.InOutSine);
            return addKeyframe(clip, s, 0, Ease.InSine);
        }
    }
}
