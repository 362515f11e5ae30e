namespace Kettlorum.Game.Prizes;

/// <remarks>This file creates the cards, one for each prize.</remarks>
public partial class PopupClaimPrize
{
    /// <summary>The cards, in the order in which they fly out of the chest.</summary>
    protected List<PrizeCard> prizes { get; } = [];

    /// <summary>
    /// Adds the cards, the title and the chest. Must be called before the popup's first frame, in which the popup opens
    /// by itself.
    /// </summary>
    /// <param name="prizes">The prizes to show. The player already has them.</param>
    /// <param name="package">Determines the title and the chest.</param>
    /// <param name="save_on_cloud">If true, taking the prizes also saves to the cloud.</param>
    internal void SetData(IEnumerable<Prize> prizes, PopupClaimPrizeDTO package, bool save_on_cloud)
    {
        SavesOnCloud = save_on_cloud;
        foreach (var prize in prizes.OrderBy(static prize => prize.Rank))
            this.prizes.Add(cont_prizes.AddChild("card").Add(new PrizeCard(prize)));
        if (this.prizes.Count > PrizeSlots.MostInOneRow)
            this.prizes.ForEach(static card => card.HideName());
        if (this.prizes.Count == 1)
            LocalizationManager.instance.LocalizeText(txt_claim, "btn_take");
        SetTitleAndChest(package.loc_title, ChestOf(package));
        if (this.prizes.Exists(static card => card.Prize is PopupClaimBoostSkillsPrize))
            onClaim += ShopSkills.ShowBoostSkills;
        money.currencies_to_show =
        [
            .. this
                .prizes.Select(static card => (card.Prize as PopupClaimCurrencyPrize)?.Flying?.currency_id)
                .OfType<CurrencyId>(),
        ];
    }
}
