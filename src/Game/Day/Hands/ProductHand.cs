namespace Kettlorum.Game.Day;

/// <summary>
/// Draws the dish of a <see cref="ProductCarry"/> in a hand of the cook. The dish stays upright wherever the arm moves.
/// </summary>
/// <param name="isFar">If true, this is the hand that is further from the viewer.</param>
public sealed class ProductHand(bool isFar) : Component
{
    Puppet? front;
    Puppet? back;

    /// <summary>
    /// The picture that covers a hand that can't hold anything, such as a plaster cast. Null if the hand can be used.
    /// </summary>
    Picture? glove;

    ProductCarry carry => Object.GetRequired<ProductCarry>();

    public void SetGlove(Picture glove) => this.glove = glove;

    /// <summary>Starts to draw the dish in this hand of the cook's body.</summary>
    public void Init(PlayerFaceBase face)
    {
        front = face.Ani_Front?.Get<Puppet>();
        back = face.Ani_Back?.Get<Puppet>();
        carry.sr.IsOn = false;
    }

    // Runs in the late step, when the cook has already taken or served a dish, but hasn't been drawn yet.
    protected override void LateStep()
    {
        if (front is null)
            return;
        var dish = carry.sr is { Tint.A: > 0, Picture: var picture } ? picture : glove;
        Hold(front, dish);
        if (back is not null)
            Hold(back, dish);
        // Effects over the dish are children of this object, so it has to follow the hand.
        if (Object.Children.Count == 0)
            return;
        var visibleBody = front.Object.Scale == Vector2.Zero ? back ?? front : front;
        Object.WorldPosition = visibleBody.PointOf(isFar ? "item-far" : "item-near");
    }

    void Hold(Puppet body, Picture? dish)
    {
        if (isFar)
            body.FarDish = dish;
        else
            body.NearDish = dish;
    }
}
