namespace Kettlorum.Game.Economy;

/// <remarks>This file adds what happens when the player presses a balance bar.</remarks>
public sealed partial class HudBalanceMesh
{
    /// <summary>Called when the player presses a bar to get more of its currency.</summary>
    public void OnClick(string id)
    {
        if (Top(static overrider => overrider.Buy is not null) is { Buy: { } ask })
        {
            ask(id["buy-".Length..]);
            return;
        }
        switch (id)
        {
            case "buy-ingredients":
                MallerManager.instance.ShowRefillSupplies();
                break;
            case "buy-energy-ftr":
                MallerManager.instance.ShowRefillEnergy();
                break;
            case "buy-coins":
                OpenStore(ShopPacksCategory.Coins);
                break;
            case "buy-gems":
                OpenStore(ShopPacksCategory.Main);
                break;
            case "buy-tickets":
                OpenTickets();
                break;
        }
    }

    static void OpenStore(ShopPacksCategory category)
    {
        SoundManager.instance.PlayFx("ui-click");
        MallerManager.instance.ShowShopMaller(category);
    }

    /// <summary>Opens the duel shop, which sells tickets and other things for nails.</summary>
    internal static void OpenTickets()
    {
        if (ShopWindow.Current is { } shop)
            shop.OnTabClick(ShopWindow.ShopCategoryId.Battlemode);
        else
            ShopWindow.Open(ShopWindow.ShopCategoryId.Battlemode);
    }
}
