namespace Kettlorum.Game.Store;

/// <summary>
/// Opens the next bundle that the player can buy. Which one that is depends on the screen: see <see
/// cref="GameConfig.ThresholdShowGenericPack"/>.
/// </summary>
/// <param name="sceneName">The screen that the bubble is on.</param>
public sealed class ButtonGenericsPack(string sceneName) : OfferBubble
{
    static readonly string[] packs =
    [
        GameConfig.PID_GENERIC_SUPER_PACK_V8,
        GameConfig.PID_GENERIC_MEGA_PACK_V8,
        GameConfig.PID_GENERIC_PACK_TRAVEL_V8,
        GameConfig.PID_GENERIC_PACK_BATTLE_V8,
        GameConfig.PID_GENERIC_PACK_COLLECTOR_V8,
    ];

    /// <summary>The bubble on the current screen, or null.</summary>
    public static ButtonGenericsPack? instance => InScene<ButtonGenericsPack>.One;

    internal string SceneName => sceneName;

    /// <summary>The store id of the bundle that is offered now, or an empty string if there is none.</summary>
    public string currentPackPid =>
        Array.Find(
            packs,
            pid => GameConfig.ThresholdShowGenericPack(pid, sceneName) && PurchaseManager.instance.HasStock(pid)
        ) ?? "";

    private protected override PurchaseManager.OfferDTO3? Offer => PurchaseManager.instance.FindOffer3(currentPackPid);

    public override bool CanShow() => currentPackPid.Length > 0;

    private protected override void Open() => MallerManager.instance.ShowGenericsPack(currentPackPid);
}
