namespace Kettlorum.Game.Maps;

/// <remarks>
/// Adds a hand that points at the cafe for a few seconds after something else has mentioned it, such as a news article.
/// </remarks>
public partial class UiStageButton
{
    internal const float HandSeconds = 6;

    SceneObject? shop_hand;

    public void ActiveShopHand(bool value)
    {
        shop_hand?.Destroy();
        shop_hand = null;
        if (!value)
            return;
        shop_hand = cont_uis.AddChild("hand", PointingHand.BuildTapping, new(24, FirstRow));
        AfterReal(HandSeconds, () => ActiveShopHand(false));
    }
}
