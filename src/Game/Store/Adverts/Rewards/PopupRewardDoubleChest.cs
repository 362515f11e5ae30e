namespace Kettlorum.Game.Store;

/// <summary>
/// Empties the tip chests of all cafes together. If the player watches an advert, they get twice as much.
/// </summary>
public sealed class PopupRewardDoubleChest : PopupReward
{
    /// <summary>The amount that the popup shows.</summary>
    float total;

    static RecollectManager Chests => RecollectManager.instance;

    protected override Words Title => "reward_chest_title";
    protected override Words Hint => new("reward_chest_desc", ("[0]", $"{Chests.CollectAllValue().value:N0}"));
    protected override PrizeId Id => PrizeId.RewardAdsDoubleChest;
    protected override bool CanWatch => PrizeManager.instance.GetPrize(Id) is { CanClaim: true };

    protected override void Started()
    {
        base.Started();
        Chests.onTick += UpdateTotal;
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        if (RecollectManager.Exists)
            Chests.onTick -= UpdateTotal;
    }

    /// <summary>Updates the amount, because the chests keep filling while the player decides.</summary>
    void UpdateTotal()
    {
        if (Chests.CollectAllValue().value != total)
            ShowAgain();
    }

    protected override void DrawPrize(SceneObject root)
    {
        total = Chests.CollectAllValue().value;
        root.Picture("interface/prize/chest-wood-open", 120, -48, 24);
        root.Picture("interface/prize/chest-wood-open", 120, 46, 14);
        root.Display($"{total:N0} x2 = {total * 2:N0}", 34, 0, -67).Fit(340);
    }

    protected override void GivePrize()
    {
        PrizeManager.instance.GetPrize(Id)?.Claim();
        CollectChests(isDoubled: true);
        MissionCount.WatchAdsDoubleChest.Add(1);
    }

    /// <summary>Gives the player the contents of the chests, even if they didn't watch an advert.</summary>
    protected override void Closed()
    {
        if (success)
            return;
        Chests.NoteRefusal();
        if (Chests.CanCollectAny())
            CollectChests(isDoubled: false);
    }

    void CollectChests(bool isDoubled)
    {
        var total = Chests.CollectAll().value;
        PayCoins(total, "map");
        if (isDoubled)
            PayCoins(total, "source_ads"); // Paid separately, so that analytics show what the advert has added.
        SaveManager.instance.Save(saveCloud: false, "all chests");
        SoundManager.instance.PlayFx("coin-cash");
    }

    void PayCoins(float coins, string tag) =>
        new PopupClaimCurrencyPrize(new(CurrencyId.Coins, coins, tag)).Fly(
            Object.IsDestroyed ? default : Object.WorldPosition
        );
}
