namespace Kettlorum.Game;

/// <summary>Sells rest from the adverts between screens, alone or with gems.</summary>
public sealed class PopupRemoveAds : PopupOffer
{
    static readonly Color night = Color.Hex("#3A2F52");

    protected override void Fill()
    {
        var (alone, withGems) = (PurchaseManager.instance.FindSpecialItem(GameConfig.PID_LEVELMAP_REMOVE_ADS), PurchaseManager.instance.FindOffer3(GameConfig.PID_LEVELMAP_REMOVE_ADS_GEMS));
        PurchaseManager.ProductDTO?[] products = [alone, withGems is { CanClaim: true } ? withGems : null];
        Window("offer_noads_title", products: [.. products.OfType<PurchaseManager.ProductDTO>()]).Piece("room", 796, 256, room =>
        {
            room.Add(new Fill(night));
            Shelf(room, 820, -112);
            Sleep(room.Picture("interface/store/noads", 170, -262, -8));
            Sleep(room.Picture("interface/store/noadsandgems", 170, 0, -8));
            if (withGems is not null) room.Display($"+{withGems.rewards.Sum(static reward => reward.value):N0}", 26, 116, -62);
            var penny = room.Child("penny");
            (penny.Position, penny.Scale) = (new(276, -96), new(1.3f));
            penny.Add(new Puppet("penny") { HasShadow = false });
            room.Box().Speech("noads_shh", 96, 19).At(262, 88);
        }).At(0, 22);
    }

    /// <summary>Quiet breath.</summary>
    static void Sleep(SceneObject screen) => screen.ScaleTo(1.02f, 1.2f).By(Ease.InOutSine).Loop(yoyo: true).Real();
}
