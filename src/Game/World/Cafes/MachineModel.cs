namespace Kettlorum.Game;

/// <summary>How the machines of our cafes are built: each is a box on two by two cells, with a picture for each of its states.</summary>
static class MachineModel
{
    /// <summary>From the machine's place to its signs: over the middle of its back.</summary>
    const float SignsAbove = 44;

    internal static void Build(SceneObject root, CafeTable.Model model, int level)
    {
        var face = FloorPiece.Build(root, new(model.Picture, new(Level: level)), FloorPiece.TwoByTwo);
        var area = root.Add(model.Table ? FloorShapes.BoxOnTable(FloorPiece.TwoByTwo, model.High) : FloorShapes.Box(FloorPiece.TwoByTwo, model.High));
        if (model.Top > 0) root.Add(FloorShapes.Crown(FloorPiece.TwoByTwo, model.High, model.Top));
        root.Add(new Stats(StatId.ProductionCDR, StatId.BrokenChance));
        root.Add(new GlobalBuffPlacer());
        root.Add(new Animator(Moves));
        root.Add(new Machine
        {
            docks = Docks(model.Back),
            restock_on_start = model.Rack,
            timer_pos = area.Offset + new Vector2(0, model.High / 2 + SignsAbove),
        });
        root.Add(new MachineLook(face, model.Picture, model.Rack));
        root.Add(new PokeAnswer(FloorPiece.TouchOf(face)));
        root.Add(new ObjectEnter());
    }

    /// <summary>Before either half of its front, and behind it where there is room.</summary>
    static ObjectPoke.ObjectDock[] Docks(bool back)
    {
        ObjectPoke.ObjectDock[] front = [new(0, -1, new(0, 1)), new(1, -1, new(0, 1))];
        return back ? [.. front, new(0, 2, new(0, -1)), new(1, 2, new(0, -1))] : front;
    }

    /// <summary>The ways between its states, as every machine goes them. It trembles while it works, and hops when it is done.</summary>
    static readonly Controller Moves = new Controller("machine")
        .State("normal", new Clip(0).Of("model").At(0, wide: 1, high: 1)).Tells()
            .On("isPoke").To("production")
            .When("isRestock").Above("doneQua", 0).To("done")
        .State("production", new Clip(.36f, loops: true).Of("model").At(0, wide: 1, high: 1).At(.18f, wide: 1.012f, high: .982f).At(.36f, wide: 1, high: 1))
            .With(static () => new MachineProdBehaviour { name = "production" })
            .When("isDone").To("done")
            .When("isRestock").Above("doneQua", 0).To("done")
        .State("done", new Clip(.4f).Of("model").At(0, wide: 1.06f, high: .92f).At(.16f, wide: .97f, high: 1.06f).At(.4f, wide: 1, high: 1)).Tells()
            .Below("doneQua", 1).To("normal")
            .On("isPokeDone").To("done")
        .Starts("isBroken", 0).Starts("skipTime", 1);
}
