namespace Kettlorum.Game.Minigames;

/// <summary>
/// Builds the scene of the coffee game: the balance, the HUD, and a board that is taller than the screen, with the reel
/// above it. Start reading here to see which components there are.
/// </summary>
static class CoffeeScene
{
    /// <summary>How far a hanging chip can be from the middle, to either side.</summary>
    const float MaxAimOffset = 455;

    /// <summary>The highest position of the camera.</summary>
    const float CameraTop = -330;

    /// <summary>The mass of a chip. It's so low that tilting the board pushes the chip sideways.</summary>
    const float ChipMass = .012f;
    const float ChipRadius = 26;

    internal static void Build(SceneObject root)
    {
        SceneObject.Build(
            "purse",
            static bars =>
                bars.Add(
                    new HudBalanceOverrider
                    {
                        canvas_visibility = HudBalanceOverrider.OverrideMode.Show,
                        buy_buttons_visibility = HudBalanceOverrider.OverrideMode.Hide,
                        currencies_to_show = [CurrencyId.Coins, CurrencyId.Gems, CurrencyId.Ingredients],
                    }
                )
        );
        SceneObject.Build("hud", CoffeeHud.Build);
        SceneObject.Build("world", World);
    }

    static void World(SceneObject world)
    {
        world.Add(new CameraFollow { topBound = CameraTop, bottomBound = CoffeeReel.PreviewDepth });
        var reel = Reel(world);
        var labels = world.AddChild("labels");
        var drips = world.AddChild("drips").Add(Drips());
        var coins = RewardBurst("coin");
        var ingredients = RewardBurst("ingredients");
        var gems = RewardBurst("gem");
        world.Add(
            new MGCoffeeLogic
            {
                coffee_reel = reel,
                canvas_label = labels,
                fab_levels = CoffeeBoard.Templates(),
                emitter_coin = coins.Emitter,
                emitter_ing = ingredients.Emitter,
                emitter_gem = gems.Emitter,
                emitter_coffee_drip = drips,
                attractor_coin = coins.Attractor,
                attractor_ing = ingredients.Attractor,
                attractor_gem = gems.Attractor,
                trackers = [new() { id = "lives", target = 3 }],
                run_conditions = [new() { id = "curtain" }, new() { id = "message" }, new() { id = "preview" }],
            }
        );
    }

    static CoffeeReel Reel(SceneObject world)
    {
        var rail = world.AddChild("rail");
        rail.Y = CoffeeReel.TopDepth + ChipRadius;
        rail.Add(new Sprite("coffee/rail") { Layer = CoffeeBoard.Layer });
        var hook = rail.AddChild("hook");
        hook.Add(new Sprite("coffee/hook") { Layer = CoffeeBoard.FrontLayer });
        var reel = world.AddChild("reel");
        reel.Y = CoffeeReel.TopDepth;
        return reel.Add(
            new CoffeeReel
            {
                bound_left = -MaxAimOffset,
                bound_right = MaxAimOffset,
                fab_coffee = Chip,
                hook = hook,
            }
        );
    }

    static void Chip(SceneObject chip)
    {
        chip.Add(new CircleCollider { Radius = ChipRadius });
        chip.Add(
            new Body
            {
                GravityScale = 70,
                Mass = ChipMass,
                Bounce = .45f,
                Friction = .2f,
            }
        );
        chip.Add(new SortGroup { Layer = "ObjectIsoBot", SortOrder = 1 });
        var skin = chip.AddChild("skin");
        skin.Add(new Sprite("coffee/chip"));
        chip.Add(new CoffeeChip { skin = skin, sr_face = skin.AddChild("face").Add(new Sprite("coffee/face-reel")) });
    }

    /// <summary>
    /// Builds a burst of particles that springs up and then flies to the balance. It shows what the player has won.
    /// </summary>
    static (Particles Emitter, Attractor Attractor) RewardBurst(string icon)
    {
        var root = SceneObject.Build(
            $"shower {icon}",
            root => ParticleFlight.AddParticles(root, Pieces.ArtOf(icon), 42)
        );
        var emitter = root.GetRequired<Particles>();
        return (emitter, root.AddChild("purse").Add(new Attractor { pSys = emitter, attraction = 900 }));
    }

    static Particles Drips() =>
        new()
        {
            Faces = [Pictures.Get("coffee/drop")],
            Size = new(10, 20),
            Life = new(.5f, .9f),
            Speed = new(120, 340),
            Heading = new(40, 140),
            Gravity = new(0, -900),
            Colours = [Color.White, Color.White, Color.Clear],
            CarriesAlong = true,
            IsEmitting = false,
            Layer = CoffeeBoard.FrontLayer,
            SortOrder = 1,
        };
}
