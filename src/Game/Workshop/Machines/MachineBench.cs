namespace Kettlorum.Game.Workshop;

/// <summary>
/// Shows all machines of a cafe at work, in one row for each level. The tables of the cafes are read again for each
/// build, so a new machine appears without restarting the game. Machines that no cafe has yet are listed under
/// <see cref="NotInAnyCafe"/>.
/// </summary>
sealed class MachineBench : Component
{
    const string NotInAnyCafe = "New drawings";
    const int Levels = 3;

    /// <summary>The distance between two machines in a row.</summary>
    const float ColumnWidth = 118;

    /// <summary>The distance between two rows.</summary>
    const float RowHeight = 160;

    /// <summary>The position of the first machine in the lowest row, relative to the corner of the floor.</summary>
    static readonly Vector2 firstMachine = new(247, 118);

    /// <summary>The numbers of portions that a tray can hold.</summary>
    static readonly int[] sizes = [2, 3, 4, 6, 8];

    ViewAnimationMac viewer = null!;
    SceneObject grid = null!;
    Label info = null!;
    readonly List<MachinesPerLevel> levels = [];
    string chosen = "";
    int expected;

    internal static void Build(SceneObject root) => root.Add<MachineBench>();

    protected override void Created()
    {
        var floor = Object.AddChild("floor");
        grid = floor.AddChild("grid");
        grid.Position = firstMachine;
        var controls = Object.AddChild("knobs");
        var camera = AddCamera(floor, controls);
        viewer = AddViewer();
        BuildControls(controls, camera);
        var cafes = new List<string>([.. CafeList.All.Select(static cafe => $"{cafe}"), NotInAnyCafe]);
        BuildPanel(controls, cafes);
        chosen = cafes.Contains(nameof(StageId.Usa)) ? nameof(StageId.Usa) : cafes[0];
    }

    /// <summary>Builds the machines one frame later, when all components have started.</summary>
    protected override void Started() => AfterReal(0, Rebuild);

    protected override void Step()
    {
        var count = viewer.temporalObjs.Distinct().Count(static model => !model.IsDestroyed);
        info.Text =
            count == expected
                ? $"{Numbers.Format(count)} models: all found."
                : $"{Numbers.Format(count)} of {Numbers.Format(expected)} models found.";
    }

    MachinesGroup AddCamera(SceneObject floor, SceneObject controls)
    {
        var stand = Object.AddChild("stand");
        stand.Position = new(640, 320);
        return stand
            .AddChild("eye")
            .Add(
                new MachinesGroup
                {
                    floor = floor,
                    raycaster = controls,
                    x = 500,
                    y = 400,
                    setSize = View.Height / 2,
                    dragSpeed = Loop.FramesPerSecond,
                }
            );
    }

    ViewAnimationMac AddViewer()
    {
        var rows = Enumerable.Range(1, Levels).Reverse().Select(AddRow).ToList();
        var machines = Enumerable
            .Range(1, Levels)
            .Select(level =>
                AddDriver(
                    $"machine {level}",
                    new SetAniMachines
                    {
                        done_one = level == 1,
                        done_two = level == 2,
                        done_three = level == 3,
                    }
                )
            );
        var trays = sizes.Select(size =>
            AddDriver(
                $"tray {size}",
                new SetAniMachineTrays
                {
                    two = size == 2,
                    three = size == 3,
                    four = size == 4,
                    six = size == 6,
                    eight = size == 8,
                    syncLevels = size + 2,
                }
            )
        );
        var place = grid.AddChild("viewer");
        var view = new ViewAnimationMac
        {
            toAnim = grid.AddChild("toAnimate"),
            aniMac = [.. machines],
            aniTrays = [.. trays],
            aniArcade = [AddDriver("attraction", new SetAniArcades())],
            idMulti = place.Add(new idAnimation { ids = ["dishes"] }),
            pfbMulti = static group =>
            {
                group.Add(new SetAniMachineMulti());
                group.Add(new SepararHijosEnX { separacion = ColumnWidth });
            },
            idLevels = rows,
            padX = [.. rows.Select(static row => row.Object.GetRequired<SepararHijosEnX>())],
            padY = place.Add(
                new SeparateObjectsWithChildrenY
                {
                    objectsToCheck = [.. rows.Select(static row => row.Object)],
                    separationY = RowHeight,
                }
            ),
        };
        view.id =
        [
            .. ((IEnumerable<MachineDriver>)[.. view.aniTrays, .. view.aniMac, .. view.aniArcade]).Select(
                static driver => driver.Object.GetRequired<idAnimation>()
            ),
        ];
        for (var level = 1; level <= Levels; level++)
            levels.Add(grid.AddChild($"models {level}").Add(new MachinesPerLevel()));
        return place.Add(view);
    }

    T AddDriver<T>(string id, T driver)
        where T : MachineDriver
    {
        var place = grid.AddChild(id);
        place.Add(new idAnimation { ids = [id] });
        return place.Add(driver);
    }

    idAnimation AddRow(int level)
    {
        var row = grid.AddChild($"level {level}");
        row.Add(new SepararHijosEnX { separacion = ColumnWidth });
        var sign = grid.Nine("plate", 96, 40, -110).Object;
        sign.Read($"Level {level}", 18, y: 3);
        sign.Add(new RowSign(row));
        return row.Add(new idAnimation { ids = [$"{level}"] });
    }

    void BuildControls(SceneObject controls, MachinesGroup camera)
    {
        controls
            .Box()
            .Round("play", () => viewer.btnPlayMachines(), Tone.Green)
            .Named("play")
            .Anchor(right: 214, top: 8)
            .Round("home", camera.ResetPosition)
            .Named("home")
            .Anchor(right: 148, top: 8)
            .Round("gear", () => viewer.btnOpenPanel())
            .Named("options")
            .Anchor(right: 82, top: 8);
        controls.Box().Text($"", 17).Get(out info).Anchor(left: 24, bottom: 16);
        info.Tint = WorkshopBackground.HintColour;
    }

    void BuildPanel(SceneObject controls, List<string> cafes)
    {
        var sheet = controls.AddChild("options");
        Panel
            .Build(sheet, 364, 0, new(346, -10))
            .Close(() => viewer.btnClose())
            .DropDown(
                cafes,
                cafes.IndexOf(nameof(StageId.Usa)),
                i =>
                {
                    chosen = cafes[i];
                    Rebuild();
                }
            )
            .Column(
                static keys =>
                {
                    foreach (
                        var (key, meaning) in new[]
                        {
                            ("A D W S", "move"),
                            ("Arrows", "next page"),
                            ("1 2", "zoom"),
                            ("3", "zoom back"),
                            ("R", "back to the start"),
                        }
                    )
                        keys.Row(row =>
                            row.Piece(
                                    key,
                                    110,
                                    38,
                                    plate => plate.Nine("plate", 110, 38).Object.Read($"{key}", 17, y: 3)
                                )
                                .Text($"{meaning}", 18)
                                .Spring()
                        );
                },
                8,
                align: 0
            )
            .Button($"Build anew", Rebuild)
            .Named("build");
        sheet.Active = false;
        viewer.panel = sheet;
    }

    void Rebuild()
    {
        viewer.btnMachinesRestaurant();
        var cafes = Content.ReadAll<CafeTable>("cafes").ToList();
        var cafe = cafes.Find(cafe => $"{cafe.Stage}" == chosen);
        if (cafe is not null)
            DLCManager.instance.dlc_res = CafeResources.Of(cafe);
        var models = cafe is null
            ? NewDrawings(cafes)
            :
            [
                .. cafe
                    .Models.Where(static model => !model.Seat)
                    .Select(model => model with { Picture = cafe.Art(model.Picture) }),
            ];
        foreach (var (i, level) in levels.Index())
        {
            level.machines =
            [
                .. models
                    .Where(model => i == 0 || BenchModel.HasLevels(model))
                    .Select(model => BenchModel.Of(model, i + 1, sizes)),
            ];
            if (level.machines.Count > 0)
                level.InstantiateMachines();
        }
        expected = levels.Sum(static level => level.machines.Count);
    }

    /// <summary>Finds the drawings of machines that aren't in the table of any cafe yet.</summary>
    static List<CafeTable.Model> NewDrawings(List<CafeTable> cafes)
    {
        var known = cafes.SelectMany(static cafe => cafe.Models.Select(model => cafe.Art(model.Picture))).ToHashSet();
        return
        [
            .. from file in Directory
                .EnumerateFiles(Content.PathOf("art/furniture"), "*.svg")
                .Order(StringComparer.Ordinal)
            let name = $"furniture/{Path.GetFileNameWithoutExtension(file)}"
            let isAttraction = name.StartsWith("furniture/arcade-", StringComparison.Ordinal)
            where isAttraction || name.StartsWith("furniture/mac-", StringComparison.Ordinal)
            // The drawing of a part, such as a door, starts with the name of its machine. Such parts aren't machines of
            // their own.
            where
                !known.Contains(name) && !known.Any(machine => name.StartsWith($"{machine}-", StringComparison.Ordinal))
            select new CafeTable.Model(
                "",
                name,
                High: 0,
                Rack: BenchModel.SvgContains(name, "data-stock"),
                Play: isAttraction ? new() : null
            ),
        ];
    }

    /// <summary>Keeps the sign with the level beside its row, and hides it if the row is empty.</summary>
    sealed class RowSign(SceneObject row) : Component
    {
        protected override void LateStep()
        {
            Object.Y = row.Y;
            Object.Scale = new(row.Children.Count > 0 ? 1 : 0);
        }
    }
}
