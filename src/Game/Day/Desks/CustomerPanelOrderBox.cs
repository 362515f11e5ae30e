namespace Kettlorum.Game.Day;

/// <summary>An order bubble with room for a fixed number of dishes.</summary>
public sealed partial class CustomerPanelOrderBox : Component
{
    public required Box[] boxes;
    public required Gauge bubble;

    /// <summary>The face that shows the guest's mood.</summary>
    public required Sprite ico_face;

    public IReadOnlyList<string> order_list { get; private set; } = [];

    /// <param name="positions">The x positions of the dishes, from left to right.</param>
    internal static CustomerPanelOrderBox Build(SceneObject root, string bubble, params ReadOnlySpan<float> positions)
    {
        root.Y = -14;
        var ring = root.Add(new Gauge(bubble, new(nameof(GuestMood.Delighted).ToLowerInvariant())));
        var boxes = new Box[positions.Length];
        for (var i = 0; i < positions.Length; i++)
        {
            var dish = root.AddChild("dish");
            dish.X = positions[i];
            boxes[i] = Box.Build(dish);
        }
        var face = root.AddChild("face");
        face.Position = new(22 + positions[^1], -18);
        return root.Add(
            new CustomerPanelOrderBox
            {
                boxes = boxes,
                bubble = ring,
                ico_face = face.Add(new Sprite("mark/mood")),
            }
        );
    }

    protected override void Destroyed() => Stop();

    public void SetOrder(IReadOnlyList<string> order_list, OmniPlayer omniPlayer)
    {
        this.order_list = order_list;
        for (var i = 0; i < boxes.Length; i++)
            boxes[i].Init(order_list[i], omniPlayer);
    }

    /// <summary>Puts a tick on the first dish of this kind that doesn't have one yet.</summary>
    public void CheckOrder(string p) => Array.Find(boxes, box => box.CheckOrder(p));

    public void Stop()
    {
        foreach (var box in boxes)
            box.Stop();
    }
}
