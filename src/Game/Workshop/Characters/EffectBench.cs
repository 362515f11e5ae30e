/*
 * Sets up one enlarged cook that carries named effect points and a ps_controller that knows all
 * sets. Created builds the panel and gets the first cook from ResetCook; a button then passes the
 * name of its set to the controller, while "Without" runs ResetCook again. The sets hold templates
 * that add particles when applied, made by the small factories further down. OnBody keeps the
 * points on the moving puppet.
 */
namespace Kettlorum.Game.Workshop;

/// <summary>Shows a dancing cook, with a button for each set of effects that the cook can have.</summary>
sealed class EffectBench : Component
{
    const float Zoom = 3.4f;

    /// <summary>The points of the body at which effects appear: a body part, and the distance from it.</summary>
    static readonly (string Name, string Part, Vector2 Offset)[] points =
    [
        ("particle0", "head", new(-28, 30)),
        ("particle1", "head", new(28, 34)),
        ("particle2", "torso", new(-26, 8)),
        ("particle3", "torso", new(28, 6)),
        ("particle4", "head", new(0, 52)),
        ("hand_skill_heart", "hand-near", default),
        ("thunder", "head", new(0, 66)),
        ("hand_espatula", "hand-far", default),
        ("particle_electric", "torso", new(0, 14)),
        ("particleCoin", "torso", new(0, 10)),
        ("boots-active1", "shoe-near", default),
        ("flame_boots", "shoe-far", default),
        ("vellmar-fire", "hand-near", new(0, 6)),
    ];

    /// <summary>
    /// The name is both the button's label and the key that the controller receives, so it has to
    /// be unique. Pictures and particles are created inside the lambdas, when a template is
    /// applied. That's why the repeated star template still gives five separate emitters.
    /// </summary>
    static readonly (string Name, Template[] Effects)[] sets =
    [
        (
            "Hearts",
            [
                .. Enumerable.Repeat<Template>(static root => root.Add(Rise(Icon("star"), 3, 9)), 5),
                static root => root.Add(Rise(Icon("heart"), 5, 18)),
            ]
        ),
        (
            "Thunder",
            [static root => root.Add(Flash(28)), static root => root.Add(Flash(14)), static root => root.Add(Sparks())]
        ),
        ("Coins", [static root => root.Add(Fountain())]),
        ("Boots", [static root => root.Add(Rise(Puff, 14, 9)), static root => root.Add(Fire(12))]),
        ("Fire", [static root => root.Add(Fire(22))]),
    ];

    static Picture Puff =>
        Pictures.FromPainting(
            "workshop-puff",
            new(32),
            new(.5f),
            static canvas =>
            {
                // A radius of 15 around the centre of a 32 pixel image leaves one pixel free on
                // each side for the smoothed edge.
                using var paint = new SkiaSharp.SKPaint { IsAntialias = true, Color = SkiaSharp.SKColors.White };
                canvas.DrawCircle(16, 16, 15, paint);
            }
        );

    /// <summary>
    /// The buttons read this field when clicked, so they reach the current cook even after a reset.
    /// It's null only until Created has called ResetCook.
    /// </summary>
    SceneObject? cook;

    internal static void Build(SceneObject root) => root.Add<EffectBench>();

    protected override void Created()
    {
        WorkshopBackground.AddStand(Object, 240, -210);
        Panel
            .Build(Object.AddChild("knobs"), 300, 0, new(400, -30))
            .Column(column =>
            {
                foreach (var (name, _) in sets)
                    column
                        .Button(
                            $"{name}",
                            () => cook!.GetRequired<ps_controller>().setAniParticles(name),
                            height: 54,
                            width: 220
                        )
                        .Named(name);
                column.Button($"Without", ResetCook, Tone.Red, height: 54, width: 220).Named("without");
            });
        ResetCook();
    }

    /// <summary>
    /// Replaces the cook with one without effects, because effects can't be removed once they've been added.
    /// </summary>
    void ResetCook()
    {
        cook?.Destroy();
        // The cook's Y of -210 is the value passed to AddStand, so change both together.
        cook = Object.AddChild(
            "cook",
            root =>
            {
                root.Scale = new(Zoom);
                var body = root.Add(new Puppet("boy"));
                body.Play("cheer-3");
                // The points are added before the controller, so they already exist when
                // SetParentAndParticles runs.
                foreach (var (name, part, offset) in points)
                    root.AddChild(name).Add(new OnBody(body, part, offset));
                // Both lists come from the same array in the same order, so their entries
                // correspond. The second holds the number of templates, for example 6 for "Hearts"
                // and 3 for "Thunder".
                root.Add(
                        new ps_controller
                        {
                            sp = new([.. sets.Select(static set => new myParticles(set.Name, set.Effects))]),
                            _setParticles =
                            [
                                .. sets.Select(static set => new SetParticles(set.Name, set.Effects.Length)),
                            ],
                        }
                    )
                    .SetParentAndParticles();
            },
            new(-60, -210)
        );
    }

    static Picture Icon(string name) => Pictures.Get(Pieces.ArtOf(name));

    /// <summary>
    /// Sizes vary from the given size to twice that, so 9 gives 9 to 18. The last factor in Sizes
    /// is 0, which lets particles shrink away instead of vanishing abruptly.
    /// </summary>
    static Particles Rise(Picture face, float rate, float size) =>
        new()
        {
            Faces = [face],
            Rate = rate,
            Life = new(.6f, 1.1f),
            Speed = new(30, 70),
            Heading = new(60, 120),
            Size = new(size, size * 2),
            Sizes = [.4f, 1, 0],
            Spin = new(-60, 60),
        };

    /// <summary>
    /// At 4 per second a flash comes every .25 seconds and lasts .22, so one is gone before the
    /// next appears.
    /// </summary>
    static Particles Flash(float size) =>
        new()
        {
            Faces = [Icon("lightning")],
            Rate = 4,
            Life = .22f,
            Size = new(size, size * 1.6f),
            Sizes = [1, 1.15f, 0],
            Rotation = new(-20, 20),
        };

    static Particles Sparks() =>
        new()
        {
            Faces = [Puff],
            Rate = 40,
            Area = new(120, 160),
            IsAreaRound = true,
            Life = new(.1f, .25f),
            Size = new(4, 9),
            Colours = [Color.Hex("#9BE8FF")],
            Glow = true,
        };

    /// <summary>
    /// Gravity pulls the coins back within their life. One thrown straight up at 340 peaks about 83
    /// above the point after half a second, and ends about 50 below it.
    /// </summary>
    static Particles Fountain() =>
        new()
        {
            Faces = [Icon("coin")],
            Rate = 9,
            Life = 1.1f,
            Speed = new(240, 340),
            Heading = new(65, 115),
            Size = new(18, 26),
            Gravity = new(0, -700),
            Spin = new(-300, 300),
        };

    static Particles Fire(float size) =>
        new()
        {
            Faces = [Puff],
            Rate = 40,
            Life = new(.3f, .6f),
            Speed = new(60, 130),
            Heading = new(75, 105),
            Size = new(size, size * 1.6f),
            Sizes = [1, .7f, 0],
            Colours = [Color.Hex("#FFE27A"), Color.Hex("#FF8A3C"), Color.Hex("#E2483C")],
        };

    /// <summary>Keeps an object at a body part while the body moves.</summary>
    sealed class OnBody(Puppet body, string part, Vector2 offset) : Component
    {
        /// <summary>
        /// Offsets are in units of the unscaled body, but this is a world position, so they're
        /// multiplied by Zoom: 52 above the head becomes about 177.
        /// </summary>
        protected override void LateStep() => Object.WorldPosition = body.PointOf(part) + offset * Zoom;
    }
}
