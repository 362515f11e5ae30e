namespace Kettlorum.Game.Store;

/// <summary>Offers a small amount of a currency that the player needs.</summary>
public abstract class PopupRewardDemand : PopupReward
{
    const string Tag = "source_ads";

    PrizeManager.PrizeDTO? prize;

    /// <summary>
    /// True if the player has just tried to buy something that they can't afford. If they decline the advert, the
    /// corner shop opens.
    /// </summary>
    bool maller_sequence;

    private protected PrizeManager.PrizeDTO? Prize => prize ??= PrizeManager.instance.GetPrize(Id);

    protected override bool CanWatch => Prize is { CanClaim: true };

    private protected abstract string Picture { get; }

    /// <param name="maller_sequence">
    /// If true, the player has just tried to buy something that they can't afford.
    /// </param>
    public void Init(PrizeManager.PrizeDTO prize, bool maller_sequence)
    {
        this.prize = prize;
        this.maller_sequence = maller_sequence;
    }

    float Amount => Prize is { } prize ? AdsPurchaseManager.AmountOf(prize) : 0;

    protected override void DrawPrize(SceneObject root) => Draw(root, Picture, $"+{Numbers.Format(Amount)}");

    protected override void GivePrize()
    {
        if (Prize is not { CanClaim: true } prize)
            return;
        prize.Claim();
        foreach (var won in Game.Prizes.Prize.Of(new(prize.reward_id, Amount, Tag)))
            won.Fly(Object.IsDestroyed ? default : Object.WorldPosition);
        SaveManager.instance.Save(saveCloud: false, "advert prize");
        SoundManager.instance.PlayFx("coin-cash");
    }

    protected override void Closed()
    {
        if (!success && maller_sequence)
            MallerManager.instance.ShowShopMaller(ShopPacksCategory.Main);
    }
}

/// <summary>Offers a gem for watching an advert.</summary>
public sealed class PopupRewardGems : PopupRewardDemand
{
    protected override Words Title => "reward_gems_title";
    protected override Words Hint => "reward_gems_desc";
    protected override PrizeId Id => PrizeId.RewardDemandGems;
    protected override string Zone => "reward_gems_popup";
    private protected override string Picture => "interface/store/gems1";
}

/// <summary>Offers some supplies for watching an advert.</summary>
public sealed class PopupRewardSupplies : PopupRewardDemand
{
    protected override Words Title => "reward_supplies_title";
    protected override Words Hint => "reward_supplies_desc";
    protected override PrizeId Id => PrizeId.RewardDemandIngredients;
    protected override string Zone => "reward_supplies_popup";
    private protected override string Picture => "interface/store/supplies1";
}
