namespace Kettlorum.Game.Day;

/// <summary>Puts the dish of a <see cref="ProductCarry"/> into a hand of the cook, who holds it upright wherever the arm goes.</summary>
/// <param name="isFar">The hand that is further from us.</param>
public sealed class ProductHand(bool isFar) : Component
{
    Puppet? front;
    Puppet? back;

    /// <summary>Wrapped around a hand that can hold nothing. Null for a hand that can.</summary>
    Picture? glove;

    ProductCarry carry => Object.Need<ProductCarry>();

    public void SetGlove(Picture glove) => this.glove = glove;

    /// <summary>Begins to draw the dish in somebody's hand.</summary>
    public void Init(PlayerFaceBase face)
    {
        (front, back) = (face.Ani_Front?.Get<Puppet>(), face.Ani_Back?.Get<Puppet>());
        carry.sr.IsOn = false;
    }

    // After he has grabbed or served, before he is drawn.
    protected override void LateStep()
    {
        if (front is null)
            return;
        var dish = carry.sr is { Tint.A: > 0, Picture: var picture } ? picture : glove;
        Hold(front, dish);
        if (back is not null)
            Hold(back, dish);
        // What shines over the dish follows it.
        if (Object.Children.Count == 0)
            return;
        var seen = front.Object.Scale == Vector2.Zero ? back ?? front : front;
        Object.WorldPosition = seen.PointOf(isFar ? "item-far" : "item-near");
    }

    void Hold(Puppet body, Picture? dish)
    {
        if (isFar)
            body.Far = dish;
        else
            body.Near = dish;
    }
}
