namespace Kettlorum.Tests.Machines;

public class MachineKindTests : Diner
{
    static Controller Moves(string name) =>
        new Controller(name)
            .State(MachineStates.Normal)
            .NotifiesHandlers()
            .On("isPoke")
            .To(MachineStates.Production)
            .State(MachineStates.Production)
            .NotifiesHandlers()
            .When("isDone")
            .To(MachineStates.Done)
            .State(MachineStates.Done)
            .NotifiesHandlers()
            .Below("doneQua", 1)
            .To(MachineStates.Normal)
            .SetInitialValue("doneQua", 0)
            .SetInitialValue("isDone", 0)
            .SetInitialValue("isRestock", 0)
            .SetInitialValue("isPokeDone", 0)
            .SetInitialValue("isBroken", 0)
            .SetInitialValue("skipTime", 0)
            .SetInitialValue("type", 0);

    /// <summary>
    /// Adds a machine that uses the recipes of the stove: it makes hotcakes without an ingredient, and fries raw eggs.
    /// </summary>
    T Install<T>(Func<SceneObject, T> make)
        where T : Machine
    {
        Open();
        var machine = SceneObject.Build<T>(
            "kind",
            root =>
            {
                root.Add(new ObjectIso { p_x = 12, p_y = 14 });
                root.Add(new Stats());
                root.AddChild("model").Add(new Animator(Moves("plain")));
                root.Add(
                    new ObjectSpot.ObjectSpotChild(
                        WorldIso.instance.GetPoke("spot-stove")!.Get<ObjectSpot.ObjectSpotChild>()!.spot
                    )
                );
                root.Add(make(root));
            },
            WorldIso.instance.map_tile
        );
        Play(.1f);
        return machine;
    }

    [Fact]
    public void Machine_can_have_different_animations_for_its_dishes()
    {
        var machine = Install(static _ => new MachineMultiple
        {
            animations =
            [
                new()
                {
                    product_string_id = "FriedEggs_Usa",
                    animation = Moves("eggs"),
                    production_is_loop = false,
                },
            ],
        });
        Give("RawEggs_Usa");
        Use(machine);
        Assert.Equal("eggs", machine.Object.GetInChildren<Animator>()!.Controller.ToString());
        Play(.1f);
        Assert.Equal((MachineStates.Production, false), (machine.State, machine.production_is_loop));
    }

    [Fact]
    public void Machine_can_have_different_models_for_its_dishes()
    {
        SceneObject cakes = null!,
            eggs = null!;
        var machine = Install(root =>
        {
            cakes = root.AddChild("cakes");
            eggs = root.AddChild("eggs");
            cakes.Add(new Animator(Moves("cakes")));
            eggs.AddChild("inner").Add(new Animator(Moves("eggs")));
            return new MachineMultipleAni
            {
                animations =
                [
                    new() { product_string_id = "Hotcakes_Usa", animation = cakes },
                    new() { product_string_id = "FriedEggs_Usa", animation = eggs },
                ],
            };
        });
        Assert.Equal((true, false), (cakes.Active, eggs.Active));
        Give("RawEggs_Usa");
        Use(machine);
        Play(.1f);
        Assert.Equal((false, true), (cakes.Active, eggs.Active));
        Assert.Equal(MachineStates.Production, machine.State);
    }

    [Fact]
    public void Machine_passes_its_dish_to_the_animator_as_a_number()
    {
        var machine = Install(static _ => new MachineMultipleAniBlend
        {
            animations =
            [
                new() { product_id = ProductId.Hotcakes },
                new() { product_string_id = "FriedEggs_Usa", spot_level_dependency = new("MacOven_Usa", 2, 3) },
                new() { product_string_id = "FriedEggs_Usa" },
            ],
        });
        Assert.Null(machine.FindAnimation("Hotcakes"));
        Give("RawEggs_Usa");
        Use(machine);
        Assert.Equal(2, machine.Object.GetInChildren<Animator>()!.Number("type"));
    }

    [Fact]
    public void Buffet_shows_how_much_is_left()
    {
        SceneObject[] models = [];
        var bar = Install(root =>
        {
            models = [root.AddChild("empty"), root.AddChild("full")];
            return new BuffetBar { quas = models };
        });
        Use(bar);
        Finish(bar);
        Assert.Equal([false, true], models.Select(static model => model.Active));
        Use(bar);
        Assert.Equal([true, false], models.Select(static model => model.Active));
    }

    [Fact]
    public void Steam_and_sounds_of_a_machine_depend_on_what_it_does()
    {
        Particles working = new() { IsEmitting = false },
            stove = new() { IsEmitting = false },
            done = new() { IsEmitting = false };
        var machine = Install(root =>
        {
            root.AddChild("steam").Add(working);
            root.AddChild("steam").Add(stove);
            root.AddChild("steam").Add(done);
            MachineModule[] modules =
            [
                root.Add(new MachineModSmokeProd { emitter_smoke = working }),
                root.Add(new MachineModSmokeStove { emitter_smoke = stove }),
                root.Add(new MachineModSmokeDone { emitter_smoke = done }),
                root.Add(new MachineModSound { limit_stock_sound_grab = 1 }),
            ];
            return new Machine { modules = modules };
        });
        machine.Production[0].string_output = "Tea";
        Human.menu_for_kitchen.Add("Tea");
        Use(machine);
        Play(.1f);
        // There is no smoke over a pot of tea.
        Assert.Equal((true, false, false), (working.IsEmitting, stove.IsEmitting, done.IsEmitting));
        Finish(machine);
        Assert.Equal((false, true), (working.IsEmitting, done.IsEmitting));
        Assert.False(machine.modules[^1].PlaySoundGrab(0));
    }
}
