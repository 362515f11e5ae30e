using static Kettlorum.Game.GameConfig;

namespace Kettlorum.Game;

/// <remarks>What some products bring that is no prize, by their names in the store.</remarks>
public sealed partial class PurchaseManager
{
    /// <param name="Extras">What the player sees of it.</param>
    /// <param name="Payload">Which of several things he has bought.</param>
    /// <param name="Numbers">How long, or how many: see <see cref="SpecialItemDTO.parametersInt"/>.</param>
    sealed record Grant(PopupClaimPrizeDTO Extras, Parameters? Payload, IReadOnlyList<int> Numbers)
    {
        internal bool Show(Prize prize)
        {
            Extras.Prizes.Add(prize);
            return true;
        }
    }

    static bool GivePartySuit(string pid, Grant grant)
    {
        if (LocalEventManager.instance.RedeemMostSuitableEvent(pid, grant.Payload) is not { } suit) return false;
        grant.Extras.Prizes.AddRange(suit);
        return true;
    }

    /// <summary>Each tells whether it has given anything. If not, the payment waits.</summary>
    static readonly Dictionary<string, Func<Grant, bool>> grants = new()
    {
        [PID_BOOSTSKILLS] = static grant => grant.Show(new PopupClaimBoostSkillsPrize()),
        // Whoever has bought anything is spared the adverts between screens: that is in his history.
        [PID_LEVELMAP_REMOVE_ADS] = static grant =>
        {
            // Who has bought it alone is not offered it again with gems.
            instance.FindOffer3(PID_LEVELMAP_REMOVE_ADS_GEMS)?.Claim();
            return grant.Show(new PopupClaimGenericPrize("generic_prize_remove_ads"));
        },
        [GameConfigVipPass.PID_VIP_PASS_V8] = static _ =>
        {
            VipPassManager.instance.PurchaseVipPass();
            return true;
        },
        [PID_VAL22_EV_PASS_BASIC] = static _ => SeasonPass.Give(1),
        [PID_VAL22_EV_PASS_STANDAR] = static _ => SeasonPass.Give(2),
        [PID_VAL22_EV_PASS_STANDAR_1NERF] = static _ => SeasonPass.Give(2),
        [PID_VAL22_EV_PASS_PREMIUM] = static _ => SeasonPass.Give(3),
        [PID_VAL22_EV_PASS_PREMIUM_1NERF] = static _ => SeasonPass.Give(3),
        [PID_VAL22_EV_PASS_PREMIUM_2NERF] = static _ => SeasonPass.Give(3),
        ["com.quorvane.kettlorum.offeroutfit20off"] = static grant => GivePartySuit("com.quorvane.kettlorum.offeroutfit20off", grant),
        ["com.quorvane.kettlorum.offeroutfit40off"] = static grant => GivePartySuit("com.quorvane.kettlorum.offeroutfit40off", grant),
        ["com.quorvane.kettlorum.offeroutfit60off"] = static grant => GivePartySuit("com.quorvane.kettlorum.offeroutfit60off", grant),
        ["com.quorvane.kettlorum.offeroutfit80off"] = static grant => GivePartySuit("com.quorvane.kettlorum.offeroutfit80off", grant),
        [PID_IMEGAPACK_V6] = static _ =>
        {
            PurchaseDemandManager.instance.RegisterLastMega();
            return true;
        },
        [GameConfigFoodtruck.PID_GOLDEN_PASS_PACK_V8] = static _ =>
        {
            SpotManager.instance.UpgradeMax("Warranty", StageId.FTR);
            foreach (var row in (ReadOnlySpan<string>)[GameConfigFoodtruck.FREE_ROAD_PASS_ID, GameConfigFoodtruck.GOLDEN_ROAD_PASS_ID]) RewardTrackUIManager.UnlockTrack(row);
            GoldenPassFoodtruckButton.Current?.ForceUnlockView();
            return true;
        },
    };
}
