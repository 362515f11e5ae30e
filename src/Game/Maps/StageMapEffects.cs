namespace Kettlorum.Game.Maps;

/// <summary>
/// Temporary effects around the cafes of the map, such as builders' tools, ribbons, smoke and fireworks.
/// </summary>
static class StageMapEffects
{
    const float CafeSize = 130;

    static readonly Color[] confetti =
    [
        Color.Hex("#F25C8A"),
        Palette.Butter,
        Color.Hex("#5CC9A7"),
        Color.Hex("#A98BEA"),
    ];

    internal static readonly SimplePoolManager.DTObyEnum[] All =
    [
        new(SimplePoolSpawnerId.stage_building, Building),
        new(
            SimplePoolSpawnerId.stage_opening,
            static root => root.Picture("interface/map/cafe-state-ribbon", CafeSize)
        ),
        new(SimplePoolSpawnerId.stage_fireworks, Fireworks),
        new(SimplePoolSpawnerId.stage_particle_poof, Poof),
        new(SimplePoolSpawnerId.stage_particle_news, Sparkles),
        new(SimplePoolSpawnerId.stage_paricle_confetti, Confetti),
        new(SimplePoolSpawnerId.stage_ani_news, static root => root.Add<NewLetters>()),
    ];

    static void Building(SceneObject root)
    {
        root.Picture("interface/map/cafe-state-building", CafeSize);
        var (hammer, pickaxe, saw) = Tools(root);
        root.Add(
            new StageBuildingZone
            {
                hammer = hammer,
                pickaxe = pickaxe,
                saw = saw,
            }
        );
    }

    internal static void Refurbishing(SceneObject root)
    {
        var (hammer, pickaxe, saw) = Tools(root);
        root.Add(
            new StageRefurbishingZone
            {
                hammer = hammer,
                pickaxe = pickaxe,
                saw = saw,
            }
        );
    }

    static (SceneObject Hammer, SceneObject Pickaxe, SceneObject Saw) Tools(SceneObject root)
    {
        return (
            AddTool("hammer", -48, 16),
            AddTool("pickaxe", 50, 2),
            root.Picture("interface/map/tool-saw", 36, 22, 66)
        );

        // The pivot is at the end of the handle, around which the tool swings.
        SceneObject AddTool(string tool, float x, float y)
        {
            var picture = root.Picture($"interface/map/tool-{tool}", 32, x, y);
            picture.Pivot = new(.5f, .1f);
            return picture;
        }
    }

    static void Fireworks(SceneObject root)
    {
        Vanish(root, 2.5f);
        foreach (var (x, y, at) in new[] { (-60f, 70f, 0f), (64, 96, .3f), (0, 130, .7f) })
            for (var i = 0; i < 2; i++)
                Burst(
                    root,
                    x,
                    y,
                    "icon/star",
                    new()
                    {
                        Bursts = [(at, 8)],
                        Speed = new(90 + i * 70, 130 + i * 90),
                        Size = new(12, 20),
                        Gravity = new(0, -130),
                        Life = new(.7f, 1.1f),
                        Sizes = [1, 1, 0],
                    }
                );
    }

    static void Poof(SceneObject root)
    {
        Vanish(root, 1.2f);
        Burst(
            root,
            0,
            -20,
            "mark/smoke",
            new()
            {
                Bursts = [(0, 7)],
                Area = new(110, 60),
                Speed = new(20, 60),
                Size = new(40, 70),
                Life = new(.5f, .9f),
                Sizes = [.6f, 1.2f],
                Colours = [Color.White, Color.Clear],
            }
        );
    }

    static void Sparkles(SceneObject root)
    {
        Vanish(root, 2);
        Burst(
            root,
            0,
            0,
            "icon/star",
            new()
            {
                Bursts = [(0, 12)],
                Area = new(120, 100),
                Speed = new(10, 40),
                Size = new(10, 20),
                Life = new(.6f, 1.4f),
                Sizes = [0, 1, 0],
            }
        );
    }

    static void Confetti(SceneObject root)
    {
        Vanish(root, 3);
        foreach (var colour in confetti)
            root.AddChild("confetti")
                .Add(
                    new Particles
                    {
                        Faces = [Pictures.Plain],
                        Tint = colour,
                        Bursts = [(0, 9)],
                        Speed = new(140, 320),
                        Heading = new(50, 130),
                        Gravity = new(0, -380),
                        Spin = new(-360, 360),
                        Size = new(6, 11),
                        Life = new(1.4f, 2.4f),
                        Colours = [Color.White, Color.White, Color.Clear],
                    }
                );
    }

    static void Burst(SceneObject root, float x, float y, string art, Particles particles)
    {
        particles.Faces = [Pictures.Get(art)];
        particles.Seconds = 1.5f;
        root.AddChild("burst").Add(particles).Object.Position = new(x, y);
    }

    static void Vanish(SceneObject root, float seconds) => root.Add(new DespawnTimed { countdown = seconds });

    /// <summary>The word "new" in big letters, which rises over a cafe and disappears after a while.</summary>
    sealed class NewLetters : Component
    {
        const float Rise = 60;
        const float Stay = 4;

        SceneObject letters = null!;

        protected override void Created()
        {
            letters = Object.AddChild("letters");
            letters.Add(new SortGroup { SortOrder = 3 }); // Over the cafe's name, which is readable again afterwards.
            letters.Picture("interface/prize/new-ribbon", 150);
            letters.Display("map_new", 26, y: 4).Dances = true;
        }

        protected override void Enabled()
        {
            letters.Y = 96 - Rise;
            letters.FadeTo(0, 0);
            letters.FadeTo(1, .3f);
            letters.MoveYTo(96, .6f).WithEase(Ease.OutBack).Then(() => letters.PunchScale(new(.25f), .5f, vibrato: 5));
            After(Stay, ReturnToPool);
        }

        void ReturnToPool() => Pool.Return(Object);
    }
}
