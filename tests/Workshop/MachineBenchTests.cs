namespace Kettlorum.Tests.Workshop;

public class MachineBenchTests
{
    [Fact]
    public void Machines_of_a_cafe_stand_in_rows_by_level_and_change_state_with_each_press()
    {
        using var game = Enter("ToolViewMachines");
        game.PlayUntil(static () => Model("mac-coffee-usa 3").Parent?.Name == "level 3", what: "a machine in its row");
        game.Play(1);
        Assert.True(game.Sees("models: all found"));
        Assert.Equal(
            0,
            Model("mac-coffee-usa 1").Parent!.Children.Select(static (model, i) => Math.Abs(model.X - 118 * i)).Max()
        );
        Assert.True(Model("mac-coffee-usa 1").WorldPosition.Y > Model("mac-coffee-usa 2").WorldPosition.Y);

        var seen = new List<string>();
        for (var press = 1; press <= 6; press++)
        {
            game.Tap("play");
            game.Play(.2f);
            seen.Add(StateOf("mac-coffee-usa 1"));
        }
        Assert.Equal(["producing", "ready", "idle", "idle", "idle", "producing"], seen);

        // This cafe's souvenirs have the colours of the cafe around them.
        game.Tap("options");
        game.Play(.5f);
        Scenes.FindAll<DropDown>().Single().Choose(CafeList.All.ToList().IndexOf(StageId.VAL24));
        game.PlayUntil(static () => Scenes.Find("souvenirs 1")?.Parent?.Name == "level 1");
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void New_and_changed_drawings_of_machines_are_shown_without_a_restart()
    {
        const string Drawing =
            """<svg xmlns="http://www.w3.org/2000/svg" viewBox="-10 -20 40 40"><rect width="9" height="9"/></svg>""";
        // Other tests read the original content at the same time, so this one changes a copy.
        using var content = new ChangedContent();
        content.Change("art/furniture/mac-zz-test.svg", static _ => null);
        var file = Content.PathOf("art/furniture/mac-zz-test.svg");
        using var game = Enter("ToolViewMachines");
        File.WriteAllText(file, Drawing);
        game.Tap("options");
        game.Play(.5f);
        Scenes.FindAll<DropDown>().Single().Choose(CafeList.All.Count);
        game.Play(2);
        var picture = Model("mac-zz-test 1").GetInChildren<Sprite>(evenInactive: true) is not null
            ? Model("mac-zz-test 1").All<Sprite>().Last().Picture
            : null;
        Assert.Equal(40, picture?.Size.X);

        File.WriteAllText(file, Drawing.Replace("40 40", "60 40"));
        File.SetLastWriteTimeUtc(file, File.GetLastWriteTimeUtc(file).AddSeconds(2));
        Thread.Sleep(600); // Changed files are looked for in real time.
        game.Frame();
        Assert.Equal(60, picture?.Size.X);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Machine_preview_shows_its_dishes_in_turn_and_empties_a_tray_before_filling_it()
    {
        using var game = new TestGame(begin: static () =>
            SceneObject.Build(
                "bench",
                static root =>
                {
                    root.AddChild("several")
                        .Add(new SetAniMachineMulti { myprod = 2 })
                        .Object.AddChild("model")
                        .Add(new Animator(BuildController("type")));
                    root.AddChild("tray")
                        .Add(new SetAniMachineTrays { two = true, syncLevels = 4 })
                        .Object.AddChild("model")
                        .Add(new Animator(BuildController("isRestock")));
                }
            )
        );
        game.Play(.1f);
        var several = Scenes.Find<SetAniMachineMulti>()!;
        var made = new List<float>();
        for (var press = 0; press < 9; press++)
        {
            several.click();
            made.Add(several.anim[0].Number("type"));
        }
        Assert.Equal([0, 0, 0, 1, 1, 1, 0, 0, 0], made);

        var tray = Scenes.Find<SetAniMachineTrays>()!;
        tray.FindAnimators();
        tray.setValues();
        var left = new List<float> { tray.my_doneQua };
        for (var press = 0; press < 3; press++)
        {
            tray.click();
            left.Add(tray.my_doneQua);
        }
        Assert.Equal([2, 1, 0, 3], left);
    }

    static Controller BuildController(string parameter) =>
        new Controller("model")
            .SetInitialValue(parameter, 0)
            .SetInitialValue("type", 0)
            .SetInitialValue("isPoke", 0)
            .SetInitialValue("isDone", 0)
            .SetInitialValue("doneQua", 0)
            .SetInitialValue("isPokeDone", 0)
            .SetInitialValue("isRestock", 0)
            .State("still");

    static TestGame Enter(string scene)
    {
        var game = new TestGame(begin: Opening.BeginWorkshop);
        game.Play(.5f);
        game.Tap(scene);
        game.Play(2);
        return game;
    }

    static SceneObject Model(string name) =>
        Scenes.Find(name) ?? throw new InvalidOperationException($"No '{name}' on the bench.");

    static string StateOf(string model) => Model(model).All<Sprite>().Last().State!;
}
