namespace Kettlorum.Game.Minigames;

/// <summary>
/// Shows a capsule opening, and the prizes flying out of it. If the player gets a refund for duplicates, they can
/// double it by watching an advert.
/// </summary>
public sealed class PopupGachaClaimPrize : PopupClaimPrize
{
    const string Advert = nameof(PrizeId.RewardGachaX2);

    SceneObject claimx2 = null!;

    static PrizeManager.PrizeDTO? AdvertPrize => PrizeManager.instance.GetPrize(PrizeId.RewardGachaX2);

    CurrencySTO Refund
    {
        get
        {
            var refunds = prizes.Select(static card => card.Prize.Refunded).OfType<CurrencySTO>().ToList();
            if (refunds is not [var first, ..])
                return default;
            return first with
            {
                value = refunds
                    .Where(refund => refund.currency_id == first.currency_id)
                    .Sum(static refund => refund.value),
                tag = "source_ads",
            };
        }
    }

    protected override void Created()
    {
        base.Created();
        // The player may still be clicking to speed up the animation, and would otherwise take the prizes before seeing
        // them.
        Object.Find(claim)!.GetRequired<Button>().IgnoresEarlyClicks = true;
    }

    private protected override PrizeChest.Look ChestOf(PopupClaimPrizeDTO package) =>
        PrizeChest.CapsuleOf(prizes.Select(static card => card.Prize));

    protected override void PlayChest() => SoundManager.instance.PlayFx("capsule-open");

    private protected override void OnAllSeen()
    {
        if (
            Refund is not { value: > 0 } refund
            || AdvertPrize is not { CanClaim: true }
            || !AdsManager.instance.CanReward(Advert)
        )
            return;
        Object
            .Box()
            .Button($"+{refund.value}", DoubleReward, icon: "advert", height: 60, width: 168)
            .Named("double")
            .At(262, -268)
            .Get(out claimx2!);
        claimx2.Picture(CurrencyIcons.Of(refund.currency_id), 40, 78, 24);
        claimx2.AnimateOpening();
    }

    void DoubleReward() =>
        AdsManager.instance.Watch(
            Advert,
            "",
            isSeen =>
            {
                if (!isSeen || IsDestroyed || AdvertPrize is not { CanClaim: true } advertPrize)
                    return;
                advertPrize.Claim();
                new PopupClaimCurrencyPrize(Refund).Fly(claimx2.WorldPosition);
                SaveManager.instance.Save(saveCloud: false, "refund twice");
                claimx2.Destroy();
            }
        );
}
