namespace Kettlorum.Game.Store;

/// <summary>What the VIP pass gives, and when it is offered.</summary>
public static class GameConfigVipPass
{
    public const string PID_VIP_PASS_V8 = "com.quorvane.kettlorum.vippass.v8";

    /// <summary>The fraction by which the pass lowers the price of a cafe.</summary>
    public const float VIP_PASS_OFFER_OPEN_CAFE = .2f;

    const int ADD_LEVELS_SKILLS = 3;

    /// <summary>The ids of the spots that are at their highest level while the player has the pass.</summary>
    public static readonly IReadOnlyList<string> MAX_MACHINES = ["Wifi", "Warranty"];

    public static bool HasVipPass() => VipPassManager.Exists && VipPassManager.instance.IsActive;

    public static int GetAditionLevelSkills() => HasVipPass() ? ADD_LEVELS_SKILLS : 0;

    public static bool HasModifierLevelMachine(string element_id) => MAX_MACHINES.Contains(element_id);

    /// <summary>
    /// Returns true if the pass raises the level of a machine. Only call this while the player has a pass.
    /// </summary>
    public static bool ModifierLevelMachine(string element_id, int current_level, int max_level, out int modifier_level)
    {
        var isRaised = HasModifierLevelMachine(element_id);
        modifier_level = isRaised ? max_level : current_level;
        return isRaised;
    }

    public static bool RemoteActiveVipPass() => GameConfig.IsOn("vippass_mode_active");

    public static bool ThresholdShowVipPass() =>
        (PurchaseManager.instance.CanStore || HasVipPass()) && RemoteActiveVipPass() && Unlocks.RegularsPass.IsOpen;

    /// <summary>
    /// Offers the pass automatically, but only once after each start of the game. Returns true if it was shown.
    /// </summary>
    public static bool AutoShowVipPass()
    {
        var pass = VipPassManager.instance;
        if (
            !PurchaseManager.instance.CanStore
            || !PurchaseManager.instance.HasStock(PID_VIP_PASS_V8)
            || pass.IsActive
            || !pass.autoShowVipPass
        )
            return false;
        var wasShown = MallerManager.instance.ShowVipPass();
        pass.autoShowVipPass = !wasShown;
        return wasShown;
    }
}
