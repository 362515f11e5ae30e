namespace Kettlorum.Game.World;

/// <summary>
/// Builds the effects of a level, such as amounts of money that rise from the floor. The effects run in game time, so
/// they stop during a pause.
/// </summary>
static class LevelEffects
{
    internal static void Build(SceneObject root) =>
        root.Add(
            new EffectsManager
            {
                fab_effects = All,
                emitters = SpentMoney.Emitters(root.AddChild("emitters")),
                canvas = root.AddChild(
                    "canvas",
                    static canvas => canvas.Add(new SortGroup { SortOrder = InterfaceOrder.Flying })
                ),
            }
        );

    internal static readonly EffectsManager.GameEffectDTO[] All =
    [
        new(EffectId.Money, Money),
        new(EffectId.MoneyCombo, MoneyCombo),
        new(EffectId.MoneyTip, MoneyTip),
        new(EffectId.MoneyGems, MoneyGems),
        new(EffectId.MoneySupplies, MoneySupplies),
        new(EffectId.RouterHit, RouterHit),
        new(EffectId.MachineHit, MachineHit),
        new(EffectId.MachineBroke, MachineBroke),
        new(EffectId.MachineFix, MachineFix),
        new(EffectId.MachineFastDone, MachineFastDone),
        new(EffectId.EmpoweredTray, EmpoweredTray),
        new(EffectId.HeartsBurst, Hearts),
    ];

    /// <summary>The effects of seasonal events, which are drawn on top of everything else.</summary>
    internal static readonly GlobalEffectsManager.GameEffectDTO[] OfEvents = [new(EffectId.GenericValue, Value)];

    /// <summary>
    /// The animation of an amount of money, which rises from the place where it was earned, and fades.
    /// </summary>
    static readonly Controller rise = PlayOnce(
        "rise",
        new Clip(.9f)
            .Of("show")
            .At(0, y: 0, scale: .5f, opacity: 1)
            .At(.12f, scale: 1.15f)
            .At(.22f, scale: 1)
            .At(.6f, opacity: 1)
            .At(.9f, y: 46, opacity: 0)
    );

    /// <summary>The animation of a picture that grows and then fades.</summary>
    static readonly Controller puff = PlayOnce(
        "puff",
        new Clip(.5f)
            .Of("show")
            .At(0, scale: .4f, opacity: 1)
            .At(.25f, scale: 1.1f, opacity: 1)
            .At(.5f, scale: 1.3f, opacity: 0)
    );

    /// <summary>The animation of a tool that strikes twice, in time with the blows of a repair.</summary>
    static readonly Controller hammer = PlayOnce(
        "hammer",
        new Clip(.8f)
            .Of("show")
            .At(0, turn: 20, opacity: 1)
            .At(.2f, turn: -50)
            .At(.38f, turn: 20)
            .At(.6f, turn: -50, opacity: 1)
            .At(.8f, turn: -10, opacity: 0)
    );

    static Controller PlayOnce(string name, Clip clip) =>
        new Controller(name).State("once", clip.Call(clip.Seconds, nameof(Ending.ReturnToPool)));

    /// <summary>Called at the end of an animation, to return the effect to its pool.</summary>
    sealed class Ending : Component
    {
        internal void ReturnToPool() => Pool.Return(Object);
    }

    static void Money(SceneObject root) => root.Add(new EffectMoney { ui_digits = BuildAmount(root, "coin").Digits });

    /// <summary>Builds an amount such as "+3". It has no icon, because it always appears beside one.</summary>
    static void Value(SceneObject root)
    {
        root.Add(new EffectMoney { ui_digits = BuildAnimated(root, rise).Display("", 32) });
        var sortGroup = root.GetRequired<SortGroup>();
        sortGroup.Layer = DrawOrder.DefaultLayer;
        sortGroup.SortOrder = InterfaceOrder.Flying;
    }

    static void MoneyCombo(SceneObject root)
    {
        var digits = BuildAmount(root, "coin").Digits;
        digits.Tint = Palette.Butter;
        digits.LetterSize = 32;
        root.Add(new EffectMoney { ui_digits = digits });
    }

    static void MoneyTip(SceneObject root)
    {
        BuildAnimated(root, rise).Picture("icon/tip", 40);
        root.Add(new EffectMoneyTip());
    }

    static void MoneyGems(SceneObject root)
    {
        var (digits, icon) = BuildAmount(root, "gem");
        root.Add(new EffectMoneyGems { ui_digits = digits, gem_digits = icon });
    }

    static void MoneySupplies(SceneObject root)
    {
        var (digits, icon) = BuildAmount(root, "ingredients");
        root.Add(new EffectMoneySupplies { ui_digits = digits, supply_digits = icon });
    }

    static void RouterHit(SceneObject root) => BuildAnimated(root, hammer).Picture("mark/wrench", 44, x: 14, y: 14);

    static void MachineHit(SceneObject root) => BuildAnimated(root, puff).Picture("mark/sparkles", 40);

    static void MachineBroke(SceneObject root) => BuildAnimated(root, puff).Picture("mark/smoke", 56);

    static void MachineFix(SceneObject root) => BuildAnimated(root, puff).Picture("mark/sparkles", 72);

    static void MachineFastDone(SceneObject root) => BuildAnimated(root, puff).Picture("mark/speed-2", 60);

    /// <summary>Builds the effect with which a newly bought object appears.</summary>
    internal static void Entrance(SceneObject root)
    {
        var content = BuildAnimated(root, puff);
        content.Picture("mark/smoke", 84);
        content.Picture("mark/sparkles", 96, y: 12);
    }

    /// <summary>Builds an amount with an icon after it.</summary>
    static (Label Digits, SceneObject Icon) BuildAmount(SceneObject root, string icon)
    {
        var content = BuildAnimated(root, rise);
        var digits = content.Display("", 27);
        var iconObject = content.AddChild("icon");
        iconObject.Picture(icon, 26, x: 15);
        iconObject.X = 16;
        return (digits, iconObject);
    }

    static SceneObject BuildAnimated(SceneObject root, Controller animation)
    {
        root.Add(new SortGroup { Layer = "Ui" });
        root.Add(new Animator(animation));
        root.Add(new Ending());
        return root.AddChild("show");
    }

    static void EmpoweredTray(SceneObject root)
    {
        Picture[] star = [Pictures.Get("icon/star")];
        root.Add(new SortGroup { Layer = "ObjectIsoTop" });
        var burst = root.AddChild("burst")
            .Add(
                new Particles
                {
                    Faces = star,
                    Bursts = [(0, 10)],
                    Seconds = .1f,
                    Life = new(.4f, .6f),
                    Speed = new(60, 110),
                    Size = new(8, 14),
                    Spin = new(-180, 180),
                    Sizes = [1, 0],
                }
            );
        var shimmer = root.AddChild("shimmer")
            .Add(
                new Particles
                {
                    Faces = star,
                    Rate = 7,
                    Area = new(34, 18),
                    Life = new(.6f, .9f),
                    Speed = new(12, 26),
                    Heading = new(70, 110),
                    Size = new(5, 10),
                    Sizes = [0, 1, 0],
                }
            );
        root.Add(new EffectEmpoweredTray { particle_explosion = burst, particle_sparkle = shimmer });
    }

    /// <summary>Builds hearts that rise above guests for as long as they're in love with the cafe.</summary>
    static void Hearts(SceneObject root)
    {
        root.Add(
            new Particles
            {
                Faces = [Pictures.Get("icon/heart")],
                Rate = 5,
                Bursts = [(0, 4)],
                Area = new(50, 20),
                IsAreaRound = true,
                Life = new(.7f, 1.1f),
                Speed = new(30, 60),
                Heading = new(70, 110),
                Size = new(12, 22),
                Rotation = new(-20, 20),
                Sizes = [.3f, 1, 1, .6f],
                Colours = [Color.White, Color.White, Color.Clear],
                Layer = "Ui",
            }
        );
        root.Add(new ParticleSystemDespawner());
    }
}
