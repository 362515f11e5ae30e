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

    /// <summary>For the season that is on. The second one doubles what days and missions pay for ninety days.</summary>
    static bool OwnSeasonPass(int level)
    {
        const int NinetyDays = 90 * 86_400;
        if (GlobalEventManager.instance.GetEvent() is not { } season) return false;
        season.OwnPass(Math.Max(level, season.PassLevel));
        if (level > 1) season.ApplyMultiplier(NinetyDays);
        return true;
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
        ["com.quorvane.kettlorum.val2022pass.basic"] = static _ => OwnSeasonPass(1),
        ["com.quorvane.kettlorum.val2022pass.standar"] = static _ => OwnSeasonPass(2),
        ["com.quorvane.kettlorum.val2022pass.standar1nerf"] = static _ => OwnSeasonPass(2),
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
