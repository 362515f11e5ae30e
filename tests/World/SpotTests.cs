namespace Kettlorum.Tests.World;

public class SpotTests : Diner
{
    static SpotDTO Build(string id, int level)
    {
        var spot = SpotManager.instance.GetItem(id)!;
        spot.SetLevel(level, StageId.Usa);
        return spot;
    }

    [Theory]
    [InlineData("MacCoffee_Usa", -1, new int[0], 0, false)]
    [InlineData("MacCoffee_Usa", -1, new int[0], 3, true)]
    [InlineData("MacCoffee_Usa", 2, new int[0], 2, true)]
    [InlineData("MacCoffee_Usa", 2, new int[0], 3, false)]
    [InlineData("MacCoffee_Usa", 2, new[] { 1, 3 }, 2, false)]
    [InlineData("MacCoffee_Usa", 2, new[] { 1, 3 }, 3, true)]
    [InlineData("ArcadeJukebox", 1, new int[0], 3, false)]
    [InlineData("ArcadeJukebox", 2, new int[0], 3, true)] // An attraction's place serves the higher levels, too.
    public void Place_is_used_only_by_certain_levels_of_its_machine(
        string spot,
        int level,
        int[] levels,
        int built,
        bool active
    )
    {
        Open();
        Build(spot, built);
        var place = SceneObject.Build(
            "place",
            root =>
            {
                root.Add(
                    new ObjectSpot
                    {
                        string_id = spot,
                        level = level,
                        levels = levels,
                        omni_player = Human,
                    }
                );
                root.Add(new BoxCollider());
            }
        );
        place.Get<ObjectSpot>()!.SetSpot(spot);
        Assert.Equal(active, place.Get<ObjectSpot>() is { is_active: true });
        Assert.Equal(active, place.Get<Collider>() is not null);
    }

    [Fact]
    public void Machine_takes_its_name_cell_and_tap_area_from_its_place()
    {
        Open(change: static () => Build("MacOven_Usa", 0));
        Assert.Null(WorldIso.instance.GetMachine("spot-oven"));
        Build("MacOven_Usa", 2).IsEnter = true;
        var place = SceneObject.Build(
            "spot-second-oven",
            static root =>
            {
                root.AddChild("old");
                root.Add(
                    new ObjectSpot
                    {
                        string_id = "MacOven_Usa",
                        p_x = 10,
                        p_y = 12,
                        omni_player = Human,
                    }
                );
                root.Add(new CircleCollider { Radius = 7, Offset = new(500, 40) });
            },
            WorldIso.instance.map_tile
        );
        place.GetRequired<ObjectSpot>().Init();
        var oven = Machine("spot-second-oven");
        Assert.Equal((10, 12, 2), (oven.GetIso().p_x, oven.GetIso().p_y, oven.Level));
        Assert.Equal(WorldIso.instance.grid[10, 12].Position, oven.Object.Position);
        Assert.Equal(
            new Vector2(500, 40),
            oven.Object.Position + oven.Object.Components.OfType<CircleCollider>().Single().Offset
        );
        Assert.True(WorldIso.instance.grid[11, 13].IsWall);
        Assert.True(oven.Get<ObjectEnter>()!.is_enter);
        Play(.05f);
        Assert.DoesNotContain(place.Children, static child => child.Name == "old");
    }

    [Fact]
    public void New_machine_makes_its_entrance_when_the_day_begins()
    {
        Open(change: static () => Build("MacOven_Usa", 1).IsEnter = true, runs: false);
        var oven = Machine("spot-oven");
        var smoke = SceneObject.Build(
            "smoke",
            static root => root.Add(new ObjectSmokeOptimizer()),
            Machine("spot-oven").Object
        );
        Play(.1f);
        Assert.Equal(default, oven.Object.Scale);
        Day.GameRun();
        Assert.Equal(Vector2.One, oven.Object.Scale);
        Assert.NotNull(WorldIso.instance.map_tile.Find("entrance"));
        // Once something smokes, the smoke is drawn over everything else.
        Assert.Equal((null, "ObjectIsoTop"), (smoke.Parent, smoke.GetRequired<SortGroup>().Layer));
        Scenes.Define("street", static _ => { });
        Scenes.Load("street");
        Assert.False(SpotManager.instance.GetItem("MacOven_Usa")!.IsEnter);
    }

    /// <summary>The player has only come to decorate the cafe, or has left again before the day began.</summary>
    [Fact]
    public void New_machine_that_nobody_has_seen_enter_makes_its_entrance_on_another_day()
    {
        Open(change: static () => Build("MacOven_Usa", 1).IsEnter = true, runs: false);
        Scenes.Define("street", static _ => { });
        Scenes.Load("street");
        Assert.True(SpotManager.instance.GetItem("MacOven_Usa")!.IsEnter);
    }

    [Theory]
    [InlineData(StageId.Usa, "MacEggsRack_Usa", "+66%", "+3")] // Nine portions instead of six.
    [InlineData(StageId.Korea, "MacDispenser_Kor", "+66%", "Max")] // A thousand portions instead of six.
    public void Gain_from_the_latest_upgrade_is_announced(StageId cafe, string spot, params string[] gains)
    {
        Open(level: 3, change: () => SpotManager.instance.GetItem(spot)!.IsEnter = true, runs: false, cafe: cafe);
        Day.GameRun();
        Assert.Equal(
            gains,
            MachineManager.instance.canvas.Find("gain")!.All<Label>().Select(static label => label.Text)
        );
    }

    [Fact]
    public void Gains_of_neighbours_do_not_cover_each_other()
    {
        Open(
            level: 3,
            change: static () =>
            {
                foreach (var spot in SpotManager.instance.GetItems(StageId.Japan))
                    spot.IsEnter = true;
            },
            runs: false,
            cafe: StageId.Japan
        );
        Day.GameRun();
        var signs = MachineManager.instance.canvas.Children.Where(static child => child.Name == "gain").ToList();
        Assert.True(signs.Count > 5);
        foreach (var sign in signs)
            Assert.All(
                signs.TakeWhile(other => other != sign),
                other =>
                {
                    var distance = Vector2.Abs(other.Position - sign.Position);
                    var room = (other.Size + sign.Size) / 2;
                    Assert.True(distance.X >= room.X || distance.Y >= room.Y);
                }
            );
    }

    [Fact]
    public void Cafe_has_exactly_the_decorations_that_were_bought()
    {
        Open(level: 3); // Its decorations are one level lower.
        Assert.Equal(
            ["beauty-1", "beauty-2"],
            WorldIso
                .instance.map_tile.Children[0]
                .Children.Select(static group => group.Name)
                .Where(static name => name.StartsWith("beauty", StringComparison.Ordinal))
        );
    }

    [Fact]
    public void Parts_of_the_map_are_shown_depending_on_which_machines_are_built()
    {
        Open();
        Build("MacOven_Usa", 2);
        var root = new SceneObject("parts", null);
        SceneObject Thing(string name)
        {
            var thing = root.AddChild(name);
            thing.Active = false;
            return thing;
        }

        var shown = Thing("shown");
        shown.AddChild("shelf");
        shown.Active = true;
        shown
            .Add(
                new ObjectSpotActivator
                {
                    string_id = "MacOven_Usa",
                    levels = [1, 3],
                    omniPlayer = Human,
                }
            )
            .Init();
        Assert.False(shown.Children[0].Active);

        SceneObject one = Thing("one"),
            two = Thing("two");
        root.Add(
                new ObjectSpotActivatorMulti
                {
                    string_id = "MacOven_Usa",
                    levels = [],
                    levels_multi = [new(1, one), new(2, two)],
                    omniPlayer = Human,
                }
            )
            .Init();
        Assert.Equal((false, true), (one.Active, two.Active));

        SceneObject small = Thing("small"),
            large = Thing("large"),
            late = Thing("late");
        root.Add(
            new ObjectSpotPack
            {
                spot_packs =
                [
                    new() { string_spots_required = ["MacOven_Usa"], spot_pack = small },
                    new() { string_spots_required = ["MacOven_Usa", "MacCoffee_Usa"], spot_pack = large },
                    new() { string_spots_required = ["MacCoffee_Usa", "MacOven_Usa"], spot_pack = late },
                ],
            }
        );
        Assert.Equal((false, true, false), (small.Active, large.Active, late.Active));
    }

    [Fact]
    public void Conditions_about_built_machines_are_checked_one_after_the_other()
    {
        Open();
        Build("MacOven_Usa", 2);
        var result = "";
        Object_Multi_ID_Verifier? verifier = null;
        verifier = new SceneObject("questions", null).Add(
            new Object_Multi_ID_Verifier
            {
                omniPlayer = Human,
                inAwake = true,
                ID_Conditions =
                [
                    new(
                        [new("MacOven_Usa", 2), new("MacCoffee_Usa", 3)],
                        allTrue: true,
                        () => result += "all ",
                        () =>
                        {
                            result += "not all ";
                            verifier!.VerifierCondition_Next();
                        }
                    ),
                    new([new("MacOven_Usa", 2), new("MacCoffee_Usa", 3)], allTrue: false, () => result += "one"),
                ],
            }
        );
        Play(.05f);
        Assert.Equal("not all one", result);
    }

    [Fact]
    public void Tap_area_of_a_thing_includes_the_empty_places_beside_it()
    {
        Open();
        var built = new SceneObject("built", null);
        built.Add(new ObjectSpot());
        var empty = new SceneObject("empty", null);
        var thing = new SceneObject("thing", null);
        BoxCollider narrow = thing.Add<BoxCollider>(),
            wide = thing.Add<BoxCollider>(),
            widest = thing.Add<BoxCollider>();
        thing
            .Add(
                new ObjectSpotCollisionChooserBySpot
                {
                    collisions = [new([built], narrow), new([empty], wide), new([], widest)],
                }
            )
            .Init();
        Assert.Equal((false, true, false), (narrow.IsOn, wide.IsOn, widest.IsOn));
        thing
            .Add(
                new ObjectSpotCollisionChooser
                {
                    string_id = "MacCoffee_Usa",
                    collisions = [new(-1, narrow), new(1, wide), new(2, widest)],
                }
            )
            .Init();
        Assert.Equal((true, true, false), (narrow.IsOn, wide.IsOn, widest.IsOn));
    }

    [Fact]
    public void Tap_area_sprites_and_position_of_a_machine_depend_on_its_place()
    {
        Open();
        BoxCollider left = new(),
            right = new();
        var model = SceneObject.Build(
            "spot-right",
            root =>
            {
                left.IsOn = false;
                right.IsOn = false;
                root.Add(left);
                root.Add(right);
                var sign = root.AddChild("sign");
                root.Add(
                    new MachineCollisionChooser { collisions = [new("spot-left", left), new("spot-right", right)] }
                );
                root.Add(new MachineSpriteHider { hides = [new("spot-right", sign)] });
            }
        );
        Play(.05f);
        Assert.Equal((false, true, false), (left.IsOn, right.IsOn, model.Find("sign")!.Active));

        var spot = new ObjectSpot();
        var machine = Machine("spot_maccaffe_usa").Object;
        machine
            .Add(new ObjectSpotModifier { objSPOT = spot, settings = [new(1, 1, 0, default), new(3, 4, 5, new(6, 7))] })
            .ModifierSpot(1);
        Assert.Equal((3, 4, 5), (spot.p_x, spot.p_y, spot.p_z));
        Assert.Equal(WorldIso.instance.grid[3, 4].Position + new Vector2(6, 7), machine.Position);
    }

    [Theory]
    [InlineData("MacCoffee_Usa", 9, 3)]
    [InlineData("MacCoffee_Usa", -1, 0)]
    [InlineData("ArcadeJukebox", -1, 3)]
    [InlineData("MacNone", 1, 0)]
    public void Machine_level_beyond_the_last_has_the_model_of_the_last(string id, int level, int expected)
    {
        Template[] fabs =
        [
            static root => root.Name = "0",
            static root => root.Name = "1",
            static root => root.Name = "2",
            static root => root.Name = "3",
        ];
        var models = new SpotSpawner
        {
            spots2 = [new("MacCoffee_Usa", fabs), new("ArcadeJukebox", fabs)],
            extra_spots2 = [new("Wifi", [new(), new(fabs[1])])],
        };
        models.Init();
        Assert.Equal(expected == 0 ? null : fabs[expected], models.GetSpot(id, level));
        Assert.Equal(
            [fabs[1], null, null],
            new[]
            {
                models.GetExtraSpot("Wifi", 1, 0),
                models.GetExtraSpot("Wifi", 1, 1),
                models.GetExtraSpot("Wifi", 2, 0),
            }
        );
    }
}
