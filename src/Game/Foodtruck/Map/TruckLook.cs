namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// How the truck looks on a tour. Each tour paints the truck in its own way, and decorates the place where the truck
/// stands.
/// </summary>
/// <param name="Art">Picture of the truck, as a path below interface/truck.</param>
/// <param name="Floor">Which look the floor has during a day. The first one is 1.</param>
/// <param name="Tune">The tour's own music, or null if the cafes' music is played.</param>
sealed record TruckLook(string Art, int Floor, string? Tune = null)
{
    static readonly TruckLook standard = new("truck", 1);
    static readonly TruckLook lanterns = new("truck-lantern", 2, "lunar-year-loop");
    static readonly TruckLook lagoon = new("truck-lagoon", 3);

    /// <summary>The looks of special tours. The key is the first part of the tour's ID.</summary>
    static readonly Dictionary<string, TruckLook> tours = new()
    {
        ["lantern"] = lanterns,
        ["moon"] = lanterns,
        ["wave"] = lagoon,
        ["harvest"] = new("truck-harvest", 1),
    };

    internal static TruckLook Current => Of(FoodtruckEventController.instance.GetCurrentTournamentID());

    /// <summary>
    /// The look of the tour that the player has joined. The tour may already be over while the player is still looking
    /// at the end of its race.
    /// </summary>
    internal static TruckLook OfJoinedTour => Of(FoodtruckEventController.instance.evento.eventDTO.tournament_id);

    static TruckLook Of(string tour) =>
        FoodtruckEventController.instance.isSpecialEvent && tours.TryGetValue(tour.Split('-')[0], out var look)
            ? look
            : standard;

    internal static void BuildTruck(SceneObject root) => root.Add(new TruckPicture($"interface/truck/{Current.Art}"));
}

/// <summary>A truck with turning wheels and a hopping lid, which puffs steam now and then.</summary>
public sealed class TruckPicture(string art) : Component
{
    /// <summary>The size of the truck's drawing.</summary>
    static readonly Vector2 size = new(208, 172);

    /// <summary>
    /// The centre of the back wheel, measured from the upper left corner of the drawing. The points below are measured
    /// in the same way.
    /// </summary>
    static readonly Vector2 backWheel = new(46, 142);
    static readonly Vector2 frontWheel = new(160, 142);
    static readonly Vector2 spout = new(12, 10);

    const float PuffSeconds = 2;
    const float HopSeconds = .25f;
    const float Hop = 3;
    const float WheelSeconds = .7f;

    SceneObject lid = null!;
    SceneObject[] wheels = [];
    Particles steam = null!;

    protected override void Created()
    {
        Object.Size = size;
        Object.Add(new Sprite(art));
        lid = Part("lid", default);
        wheels = [Part("wheel-back", backWheel), Part("wheel-front", frontWheel)];
        var place = Object.AddChild("steam");
        place.Position = PlaceOf(spout);
        steam = place.Add(
            new Particles
            {
                Faces = [Pictures.Get("furniture/steam")],
                IsEmitting = false,
                Life = new(.9f, 1.4f),
                Speed = new(20, 36),
                Heading = new(95, 120),
                Size = new(20, 34),
                Sizes = [.4f, 1, 1.2f],
                Colours = [Color.White.Fade(.8f), Color.White.Fade(.5f), Color.White.Fade(0)],
            }
        );
    }

    protected override void Started() => Every(PuffSeconds, () => steam.Emit(2));

    SceneObject Part(string group, Vector2 pivot)
    {
        var part = Object.AddChild(group);
        part.Position = PlaceOf(pivot);
        part.Add(new Sprite(Pictures.Part(art, group)));
        return part;
    }

    /// <summary>Converts a point in the drawing to a position relative to the truck's centre.</summary>
    static Vector2 PlaceOf(Vector2 point) => new(point.X - size.X / 2, size.Y / 2 - point.Y);

    /// <summary>Moves the wheels and the lid until <see cref="Stop"/> is called.</summary>
    public void Drive()
    {
        Stop();
        foreach (var wheel in wheels)
            wheel.RotateTo(wheel.Rotation - 360, WheelSeconds).WithEase(Ease.Linear).Loop().OwnedBy(this);
        lid.MoveYTo(PlaceOf(default).Y + Hop, HopSeconds / 2).WithEase(Ease.OutQuad).Loop(yoyo: true).OwnedBy(this);
        steam.Emit(4);
    }

    public void Stop()
    {
        Tweens.Kill(this);
        lid.Y = PlaceOf(default).Y;
    }

    /// <summary>Makes the truck sink a little and spring back, because something was loaded.</summary>
    public void Load()
    {
        Tweens.Kill(Object, complete: true);
        var y = Object.Y;
        Object.Y = y - 4;
        Object.MoveYTo(y, .16f).WithEase(Ease.OutBack).OwnedBy(Object).InRealTime();
    }
}

/// <summary>The gate at the end of the road. Its barrier is a spoon.</summary>
sealed class TollGate : Component
{
    const float OpenTurn = 70;
    const float OpenSeconds = .6f;
    const float SpoonLength = 90;
    static readonly Vector2 size = new(260, 250);
    static readonly Vector2 hinge = new(121, 180);

    SceneObject barrier = null!;

    internal static void Build(SceneObject root) => root.Add<TollGate>();

    protected override void Created()
    {
        Object.Size = size;
        Object.Add(new Sprite("interface/truck/toll"));
        var fromMiddle = new Vector2(hinge.X - size.X / 2, size.Y / 2 - hinge.Y);
        barrier = Object.AddChild("barrier");
        barrier.Position = fromMiddle;
        // The spoon extends beyond the toll house and across the road.
        barrier.Picture(
            "interface/truck/toll-barrier",
            size.X + SpoonLength,
            -fromMiddle.X - SpoonLength / 2,
            -fromMiddle.Y
        );
    }

    public void Open() => barrier.RotateTo(-OpenTurn, OpenSeconds).WithEase(Ease.OutBack);
}
