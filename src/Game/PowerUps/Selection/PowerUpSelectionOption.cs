namespace Kettlorum.Game.PowerUps;

/// <summary>A power-up on its shelf in the kitchen lift, from which the player chooses.</summary>
public sealed class PowerUpSelectionOption : Component
{
    internal const float Width = 140;
    internal const float Height = 138;

    const float ShelfSinks = 4;

    readonly PowerUpSelectionMenu menu;
    readonly SceneObject shelf;
    readonly Sprite power_thumb;
    readonly Label power_stock;

    public PowerUpDTO Power { get; }

    /// <summary>
    /// True if the player has none left. The power-up can still be chosen, and bought when it is needed.
    /// </summary>
    public bool IsUnavailable => Power.Stock == 0;

    internal PowerUpSelectionOption(SceneObject parent, PowerUpSelectionMenu menu, PowerUpDTO power)
    {
        this.menu = menu;
        Power = power;
        parent.Size = new(Width, Height);
        parent.Add<SnapperItem>();
        shelf = parent.AddChild("shelf");
        shelf.Picture("interface/power/shelf", 121, y: -48);
        power_thumb = shelf.Picture(PowerUpTable.IconOf(power.id), 92).GetRequired<Sprite>();
        power_stock = shelf.Nine("currency", width: 44, height: 32, x: 38, y: -35).Object.Display("", 17, y: 1);
        parent.Add<Button>().Clicked += OnClick;
        Refresh(punch: false);
    }

    /// <param name="punch">If true, an animation draws the player's attention to the change.</param>
    public void Refresh(bool punch)
    {
        power_thumb.Grey = IsUnavailable ? 1 : 0;
        power_stock.Text = IsUnavailable ? "+" : Numbers.Format(Power.Stock);
        if (punch)
            UIAnimationUtils.SafePunch(power_stock.Object.Parent!, new(.25f), .3f);
    }

    /// <summary>Called when the lift has stopped at this shelf, which then sinks a little.</summary>
    internal void AnimateStop() => shelf.MoveYTo(-ShelfSinks, .08f).Loop(2, yoyo: true).InRealTime();

    public void OnClick() => menu.OnOptionClick(this);
}
