namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// A numbered position in the truck's kitchen. Which machine stands there is chosen at random for each road.
/// </summary>
public sealed class ObjectSpotFTR : ObjectSpot
{
    /// <summary>
    /// The position of a decoration: on the worktop beside the machine, behind everything that stands on it.
    /// </summary>
    static readonly Vector2 decoPlace = new(-27, -1);

    const float DecoScale = .62f;

    /// <summary>The number of the position, by which its machine and its decoration are looked up.</summary>
    public int slotOrder;

    public override void SetSpot(string id_spot)
    {
        string_id = FoodtruckManager.instance.GetMachineOnSpot(slotOrder);
        TutorialManager.Current?.RegisterSpotPositionFixed(string_id, Object.Name);
        base.SetSpot(string_id);
    }

    protected override void ExtraConfigSpot(Machine? machine)
    {
        if (machine is null || FoodtruckManager.instance.GetDecoIdOnSpot(slotOrder) is not { Length: > 0 } picture)
            return;
        var deco = machine.Object.AddChild("deco");
        deco.Position = FloorShapes.FarCorner(FloorPiece.TwoByTwo) + decoPlace;
        deco.Scale = new(DecoScale);
        deco.Add(new Sprite(picture) { SortOrder = 3 });
    }
}
