namespace Kettlorum.Game;

/// <summary>The corner of a map where offers take turns: one at a time.</summary>
static class OfferBubbles
{
    const float TurnSeconds = 8;

    /// <param name="place">Where they stand.</param>
    /// <param name="sceneName">Which screen this is: some offers fit only some.</param>
    internal static void Build(SceneObject place, string sceneName)
    {
        OfferBubble[] bubbles =
        [
            new ButtonStarterPack(), new ButtonGenericsPack(sceneName), new ButtonInterstitialPack(GameConfig.PID_ISTARTERPACK_V6),
            new ButtonInterstitialPack(GameConfig.PID_IMEGAPACK_V6), new ButtonInterstitialPack(GameConfig.PID_ITOURNAMENTPACK_V6), new ButtonHeritageOffer(),
        ];
        foreach (var bubble in bubbles) place.Child(bubble.GetType().Name).Add(bubble);
        place.Add(new ButtonBubbleSwitcher([new("offers", bubbles)]));
        place.Add(new Turns());
    }

    sealed class Turns : Component
    {
        protected override void Started() => Every(TurnSeconds, () => Object.Need<ButtonBubbleSwitcher>().Scan());
    }
}

/// <summary>Leads to the luggage that was left at the long table.</summary>
public sealed class ButtonHeritageOffer : OfferBubble
{
    private protected override PurchaseManager.OfferDTO3? Offer => PurchaseManager.instance.FindOffer3(GameConfig.PID_HERITAGE_OFFER_10USD);
    private protected override int? SecondsLeft => GameConfig.GetHeritageOfferETA();
    public override bool CanShow() => PurchaseManager.instance.CanStore && GenderManager.instance.HasGender && GameConfig.CanShowHeritageOffer();
    private protected override void Open() => MallerManager.instance.ShowHeritageOffer();
}
