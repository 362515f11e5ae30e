namespace Kettlorum.Game.Store;

/// <summary>The corner of a map where offers take turns: one at a time.</summary>
static class OfferBubbles
{
    /// <summary>The map where the luggage stands. Its time begins with the first look at it.</summary>
    internal const string LongTable = "StageHeritageDayMap";

    const float TurnSeconds = 20;

    /// <param name="place">Where they stand.</param>
    /// <param name="sceneName">Which screen this is: some offers fit only some.</param>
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
            var spot = place.Child(bubble.GetType().Name);
            // The time of some offers begins when somebody asks for it: nobody does before it is seen.
            spot.Active = false;
            spot.Add(bubble);
        }
        place.Add(new ButtonBubbleSwitcher([new("offers", bubbles)]));
        place.Add(new Turns());
    }

    /// <summary>Seconds left of the bubble that is seen.</summary>
    internal static int? SecondsLeftIn(SceneObject place) =>
        place.All<OfferBubble>(evenInactive: false).FirstOrDefault()?.TimeLeft;

    sealed class Turns : Component
    {
        protected override void Started() => Every(TurnSeconds, Turn);

        /// <summary>Nobody gets another than the one that he points at.</summary>
        void Turn()
        {
            if (!Object.All<Button>(evenInactive: false).Any(static button => button.IsPointedAt))
                Object.Need<ButtonBubbleSwitcher>().Scan();
        }
    }
}
