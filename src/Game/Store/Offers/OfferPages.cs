namespace Kettlorum.Game;

/// <summary>What is offered on the maps, and the bubbles that lead there.</summary>
sealed class OfferPages : Pages
{
    public OfferPages()
    {
        Map("map-bubble", static _ => { });
        Map("offer-starter", static () => MallerManager.instance.ShowStarterPack());
        Map("offer-pack", static () => PopupManager.instance.ShowPopup(PopupId.PopupGenericPacks, static popup => popup?.Need<PopupGenericPack>().SetData(GameConfig.PID_GENERIC_SUPER_PACK_V8)));
        Map("offer-cake", static () =>
        {
            PurchaseManager.instance.FindOffer3(GameConfig.PID_IMEGAPACK_V6)!.duration.Show();
            MallerManager.instance.ShowInterPack(GameConfig.PID_IMEGAPACK_V6);
        });
        Map("offer-luggage", static () => PopupManager.instance.ShowPopup(static root => root.Add(new PopupHeritageOffer()), "HeritageOffer"));
    }

    void Map(string name, Action open) => Map(name, _ => PurchaseManager.instance.OpenIAP(_ => open()));

    void Map(string name, Action<TestGame> play) => Page(name, static () =>
    {
        Preferences.Player = TestGame.SavedInDiner(20);
        Preferences.Player.Set("0__Coins", 2480f);
        Preferences.Player.Set("0__Gems", 36f);
        Opening.Begin();
    }, 12, game =>
    {
        play(game);
        game.Play(2);
    });
}
