namespace Kettlorum.Game.Store;

/// <summary>The place on a map where the bubbles of offers take turns, one at a time.</summary>
static class OfferBubbles
{
    /// <summary>
    /// The map of the yearly event "The Long Table", where the bundle "Lost luggage" is sold. The countdown of the
    /// offer begins when the player first sees the map.
    /// </summary>
    internal const string LongTable = "StageHeritageDayMap";

    const float TurnSeconds = 20;

    /// <param name="place">The object that the bubbles are added to.</param>
    /// <param name="sceneName">The current screen. Some offers are only shown on certain screens.</param>
    internal static void Build(SceneObject place, string sceneName)
    {
        OfferBubble[] bubbles =
        [
            new ButtonStarterPack(),
            new ButtonGenericsPack(sceneName),
            new ButtonInterstitialPack(GameConfig.PID_ISTARTERPACK_V6),
            new ButtonInterstitialPack(GameConfig.PID_IMEGAPACK_V6),
            new ButtonInterstitialPack(GameConfig.PID_ITOURNAMENTPACK_V6),
            new ButtonRemoveAdsPack(),
            new ButtonHeritageOffer(sceneName),
            new ButtonVellmarOffer(),
            new GlobalOfferEventButton(sceneName == "LevelMap"),
            new ButtonBlackFriday(),
            new ButtonExtraOffer(),
            new ButtonNewYearSale(),
            new ButtonFlashDeal(),
            new ButtonGemsForLook(sceneName),
        ];
        foreach (var bubble in bubbles)
        {
            var spot = place.AddChild(bubble.GetType().Name);
            // Inactive until it's shown, because merely checking an offer can start its countdown.
            spot.Active = false;
            spot.Add(bubble);
        }
        place.Add(new ButtonBubbleSwitcher([new("offers", bubbles)]));
        place.Add(new Turns());
    }

    /// <summary>Seconds until the visible offer expires. Null if it has no time limit, or there is no offer.</summary>
    internal static int? SecondsLeftIn(SceneObject place) =>
        place.All<OfferBubble>(evenInactive: false).FirstOrDefault()?.TimeLeft;

    sealed class Turns : Component
    {
        protected override void Started() => Every(TurnSeconds, ShowNext);

        /// <summary>Shows the next bubble, unless the player is pointing at the current one.</summary>
        void ShowNext()
        {
            if (!Object.All<Button>(evenInactive: false).Any(static button => button.IsPointedAt))
                Object.GetRequired<ButtonBubbleSwitcher>().Scan();
        }
    }
}
