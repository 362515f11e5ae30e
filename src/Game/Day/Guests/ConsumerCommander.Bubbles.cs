namespace Kettlorum.Game.Day;

/// <summary>The bubbles above the guests. They are pooled, because they come and go all the time.</summary>
public sealed partial class ConsumerCommander
{
    /// <summary>One for each desk.</summary>
    const int BubblesAtOnce = 3;

    public Template fab_btn_take_order = TakeOrder.Build;
    public Template fab_customer_panel = CustomerPanel.Build;

    /// <summary>The parent of all bubbles.</summary>
    public required SceneObject canvas;

    Pool Buttons => Pool.Of("take-order", fab_btn_take_order);
    Pool Panels => Pool.Of("customer-panel", fab_customer_panel);

    void PrepareBubbles()
    {
        Buttons.Prepare(BubblesAtOnce);
        Panels.Prepare(BubblesAtOnce);
    }

    /// <param name="position">The bubble's position in the world.</param>
    public TakeOrder ShowTakeOrder(Vector2 position) => Buttons.Rent<TakeOrder>(canvas, canvas.ToLocal(position));

    /// <inheritdoc cref="ShowTakeOrder"/>
    public CustomerPanel ShowPanel(Vector2 position) => Panels.Rent<CustomerPanel>(canvas, canvas.ToLocal(position));
}
