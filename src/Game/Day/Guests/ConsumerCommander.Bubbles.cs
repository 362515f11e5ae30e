namespace Kettlorum.Game.Day;

/// <summary>The bubbles over the guests. They come and go all the time, so they are used again and again.</summary>
public sealed partial class ConsumerCommander
{
    /// <summary>One for each desk.</summary>
    const int BubblesAtOnce = 3;

    public Template fab_btn_take_order = TakeOrder.Build;
    public Template fab_customer_panel = CustomerPanel.Build;

    /// <summary>All bubbles lie below this.</summary>
    public required SceneObject canvas;

    Pool Buttons => Pool.Of("take-order", fab_btn_take_order);
    Pool Panels => Pool.Of("customer-panel", fab_customer_panel);

    void PrepareBubbles()
    {
        Buttons.Prepare(BubblesAtOnce);
        Panels.Prepare(BubblesAtOnce);
    }

    /// <param name="position">On the screen.</param>
    public TakeOrder ShowTakeOrder(Vector2 position) => Buttons.Take<TakeOrder>(canvas, canvas.ToLocal(position));

    /// <inheritdoc cref="ShowTakeOrder"/>
    public CustomerPanel ShowPanel(Vector2 position) => Panels.Take<CustomerPanel>(canvas, canvas.ToLocal(position));
}
