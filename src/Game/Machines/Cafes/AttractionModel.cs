namespace Kettlorum.Game.Machines;

/// <summary>Builds the models of attractions, and those of the wifi corner, where guests sit and surf.</summary>
static class AttractionModel
{
    internal static readonly Controller Moves = Playing("attraction", poses: 1);
    internal static readonly Controller ShootingMoves = Playing("shooting stand", ArcadeStandValentine.Poses);

    /// <param name="poses">
    /// How many poses the picture has for playing: "playing", "playing 1" and so on. The parameter "Blend" selects one
    /// of them.
    /// </param>
    static Controller Playing(string name, int poses)
    {
        var controller = new Controller(name).State(
            "idle",
            new Clip(0).At(0, wide: 1, high: 1).Of("touch/face").At(0, state: "idle")
        );
        for (var pose = 0; pose < poses; pose++)
            controller.When("isPlaying").Is("Blend", pose).To(Pose(pose));
        for (var pose = 0; pose < poses; pose++)
            controller
                .State(
                    Pose(pose),
                    new Clip(.5f, loops: true)
                        .At(0, wide: 1, high: 1)
                        .At(.25f, wide: .98f, high: 1.03f)
                        .At(.5f, wide: 1, high: 1)
                        .Of("touch/face")
                        .At(0, state: Pose(pose))
                )
                .Unless("isPlaying")
                .To("idle");
        return controller;

        static string Pose(int pose) => pose == 0 ? "playing" : $"playing {pose}";
    }

    /// <summary>
    /// The animation of the toy train, which drives once around the Christmas tree. The state "recoger" is Spanish for
    /// "pick up", because this is where the train picks up its guest.
    /// </summary>
    internal static readonly Controller TrainMoves = new Controller("toy train")
        .State("idle", new Clip(0).Of("touch/face").At(0, state: "idle"))
        .On("isChuchu")
        .To("recoger")
        .State("recoger", Round(ArcadeTrainXmas.RideSeconds))
        .NotifiesHandlers()
        .Then("idle");

    static Clip Round(float seconds)
    {
        const int Frames = 12;
        var clip = new Clip(seconds).Of("touch/face");
        for (var frame = 1; frame < Frames; frame++)
            clip.At((frame - 1) * seconds / (Frames - 1), state: $"ride-{frame}");
        return clip;
    }

    internal static void BuildArcade(SceneObject root, string picture, CafeTable.Model model, CafeTable.Play play)
    {
        if (model.Guest is not [var x, var y, var lookX, var lookY])
            throw new InvalidDataException(
                $"cafes: the attraction '{model.Spot}' needs a \"guest\" with four numbers: a cell and a direction."
            );
        var cells = model.Cells is [var columns, var rows] ? new(columns, rows) : FloorPiece.TwoByTwo;
        FloorPiece.Build(root, new(picture, new("idle")), cells);
        var area = root.Add(FloorShapes.CreateSilhouette(cells, model.High));
        var arcade = NewArcade(play);
        root.Children[0]
            .Add(
                new Animator(
                    arcade switch
                    {
                        ArcadeStandValentine => ShootingMoves,
                        ArcadeTrainXmas => TrainMoves,
                        _ => Moves,
                    }
                )
            );
        root.Add(arcade);
        arcade.docks = [new(x, y, new(lookX, lookY))];
        arcade.collect_position = area.Offset + new Vector2(0, model.High / 2);
        root.Add(new ObjectEnter());
    }

    static Arcade NewArcade(CafeTable.Play play)
    {
        if (play.As is not { } kind)
            return new ArcadeNoCustomer { ani_duration = play.Seconds, sound_id = play.Sound };
        var type =
            typeof(Arcade).Assembly.GetType($"{typeof(Arcade).Namespace}.{kind}")
            ?? throw new InvalidDataException($"cafes: there is no attraction class '{kind}'.");
        return (Arcade)Activator.CreateInstance(type)!;
    }

    /// <param name="front">
    /// The path of the picture with the part of the couch that is drawn in front of the guest.
    /// </param>
    internal static void BuildSeat(SceneObject root, string picture, string front, int level)
    {
        FloorPiece.Build(root, new(picture, new(Level: level)), FloorPiece.TwoByTwo);
        var corner = FloorShapes.FarCorner(FloorPiece.TwoByTwo);
        var seat = root.AddChild("seat");
        seat.Position = corner + new Vector2(8, -33);
        seat.Add(new WifiCouchSpot());
        var arm = root.AddChild("front");
        arm.Position = corner;
        arm.Add(new Sprite(front, new(Level: level)) { SortOrder = 1000 });
        root.Add(new ObjectEnter());
    }

    internal static void BuildRouter(SceneObject root, string picture, int level)
    {
        const float high = 62;
        var face = FloorPiece.Build(root, new(picture, new("on", level)), FloorPiece.OneCell);
        root.Add(FloorShapes.CreateSilhouette(FloorPiece.OneCell, high));
        root.Add(
            new WifiRouter { fail_alert = Alert(root, "mark/broken", 0), lazy_alert = Alert(root, "mark/wrench", 26) }
        );
        root.Add(new RouterLook(face));
        root.Add(new PointerReaction(FloorPiece.TouchOf(face)));
    }

    static SceneObject Alert(SceneObject router, string picture, float x)
    {
        var alert = router.AddChild("alert");
        alert.Position = new(x, 92);
        var sign = alert.AddChild("sign");
        var size = sign.Add(new Sprite(picture)).Picture.Size;
        sign.Add(new WifiFailAlert());
        alert.Add(
            new BoxCollider
            {
                Size = size + new Vector2(0, WifiFailAlert.HopHeight),
                Offset = new(0, WifiFailAlert.HopHeight / 2),
            }
        );
        alert.Add(new WifiAlertReach());
        return alert;
    }

    /// <summary>Switches the router's picture: its lights are off while it's broken.</summary>
    sealed class RouterLook(Sprite face) : Component
    {
        protected override void LateStep() => face.State = Object.GetRequired<WifiRouter>().is_failing ? "off" : "on";
    }
}
