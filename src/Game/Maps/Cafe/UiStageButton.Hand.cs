namespace Kettlorum.Game.Maps;

/// <remarks>Somebody has spoken of this cafe: a hand shows which it is.</remarks>
public partial class UiStageButton
{
    const float HandSeconds = 6;

    SceneObject? shop_hand;

    public void ActiveShopHand(bool value)
    {
        shop_hand?.Destroy();
        shop_hand = null;
        if (!value)
            return;
        shop_hand = cont_uis.Child("hand", PointingHand.BuildTapping, new(24, FirstRow));
        AfterReal(HandSeconds, () => ActiveShopHand(false));
    }
}
