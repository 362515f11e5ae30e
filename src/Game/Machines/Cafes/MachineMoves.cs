namespace Kettlorum.Game.Machines;

/// <summary>Creates the animator controllers of machines, with their states and animations.</summary>
static class MachineMoves
{
    /// <summary>
    /// One cycle of each animation, which moves the child object "model". The tables of the cafes refer to these
    /// animations by name.
    /// </summary>
    static readonly Dictionary<string, Func<Clip>> clips = new()
    {
        ["tremble"] = static () =>
            new Clip(.36f, loops: true)
                .Of("model")
                .At(0, wide: 1, high: 1)
                .At(.18f, wide: 1.012f, high: .982f)
                .At(.36f, wide: 1, high: 1),
        ["shake"] = static () =>
            new Clip(.24f, loops: true).Of("model").At(0, turn: -2.5f).At(.12f, turn: 2.5f).At(.24f, turn: -2.5f),
        ["toss"] = static () =>
            new Clip(.7f, loops: true)
                .Of("model")
                .At(0, wide: 1, high: 1)
                .At(.12f, wide: 1.05f, high: .92f)
                .At(.3f, wide: .96f, high: 1.08f)
                .At(.5f, wide: 1, high: 1),
        ["breathe"] = static () =>
            new Clip(1.1f, loops: true)
                .Of("model")
                .At(0, wide: 1, high: 1)
                .At(.55f, wide: 1.045f, high: 1.03f)
                .At(1.1f, wide: 1, high: 1),
    };

    static readonly Dictionary<string, Controller> controllers = clips.Keys.ToDictionary(
        static name => name,
        static name => CreateController([name])
    );

    /// <summary>The controller of most machines. They tremble while they're working.</summary>
    internal static Controller Default => controllers["tremble"];

    internal static Controller Of(string name) =>
        controllers.TryGetValue(name, out var controller)
            ? controller
            : throw new InvalidDataException(
                $"cafes: unknown machine animation '{name}'. Known animations: {string.Join(' ', clips.Keys)}."
            );

    /// <summary>
    /// Creates a controller with several animations for a working machine. The parameter "type" selects one of them.
    /// </summary>
    internal static Controller CreateController(IReadOnlyList<string> names)
    {
        var controller = new Controller("machine")
            .State(MachineStates.Normal, new Clip(0).Of("model").At(0, wide: 1, high: 1, turn: 0))
            .NotifiesHandlers();
        for (var type = 0; type < names.Count; type++)
            controller.On("isPoke").Is("type", type).To(Working(type));
        controller.When("isRestock").Above("doneQua", 0).To(MachineStates.Done);
        for (var type = 0; type < names.Count; type++)
            controller
                .State(Working(type), clips[names[type]]())
                .With(static () => new MachineProdBehaviour { name = MachineStates.Production })
                .When("isDone")
                .To(MachineStates.Done)
                .When("isRestock")
                .Above("doneQua", 0)
                .To(MachineStates.Done);
        return controller
            .State(
                MachineStates.Done,
                new Clip(.4f)
                    .Of("model")
                    .At(0, wide: 1.06f, high: .92f, turn: 0)
                    .At(.16f, wide: .97f, high: 1.06f)
                    .At(.4f, wide: 1, high: 1)
            )
            .NotifiesHandlers()
            .Below("doneQua", 1)
            .To(MachineStates.Normal)
            .On("isDoneQuaZero")
            .To(MachineStates.Normal)
            .On("isPokeDone")
            .To(MachineStates.Done)
            .SetInitialValue("isBroken", 0)
            .SetInitialValue("skipTime", 1);
    }

    static string Working(int type) => type == 0 ? MachineStates.Production : $"production {type}";

    /// <summary>The controller of a door, which closes by itself after it was opened.</summary>
    internal static readonly Controller Door = new Controller("door")
        .State("closed", new Clip(0).At(0, state: "closed"))
        .On(Refri.Open)
        .To("open")
        .State("open", new Clip(.9f).At(0, state: "open"))
        .Then("closed");
}
