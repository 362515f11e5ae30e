using static Kettlorum.Game.Calendar.TokenEventManager.TokenEventDTO;

namespace Kettlorum.Game.Events;

/// <remarks>
/// Gives the player what a slot contains. That happens immediately, so that it is saved together with the payment. The
/// player sees it when the carousel has stopped.
/// </remarks>
public partial class PopupGlobalEventWelcome2RouletteSlot
{
    const string Tag = TrackingAnalManager.SOURCE_EVENT;

    /// <summary>The result of a spin, which the player hasn't seen yet.</summary>
    /// <param name="Show">Shows the result, starting from a position on the screen.</param>
    /// <param name="Prizes">The prizes that were won, or null for pranks and other modifiers.</param>
    internal sealed record SpinResult(Action<Vector2> Show, PopupClaimPrizeDTO? Prizes = null);

    internal SpinResult Claim() => Claim(id, Slot);

    /// <summary>
    /// Gives the player what the slot contains. If it has several kinds of prizes, only the first counts. A slot
    /// without prizes plays a prank or activates another modifier.
    /// </summary>
    internal static SpinResult Claim(string id, SlotDTO slot)
    {
        var (outfit, dance, keychain) = TokenEventManager.instance.GetTokenEvent().GetPieces(slot);
        return slot.prize switch
        {
            { freeSpins: [var spins, ..] } => Count(new() { Pieces_gacha_spin = [new(spins, Tag)] }, spins),
            _ when outfit is not null => GrantPrizes(new() { Pieces_outfit = [outfit] }),
            { species: [var spices, ..] } => GrantPrizes(
                new() { Prizes = [.. Prize.Of(new(CurrencyId.Spices, spices, Tag))] }
            ),
            _ when dance is not null => GrantPrizes(new() { Pieces_dance = [dance] }),
            { unlimitedRefills: [var refill, ..] } => GrantPrizes(
                new() { Prizes = [new PopupClaimUnlimitedPrize(refill, Tag)] }
            ),
            { currencies: [var amount, ..] } => GrantPrizes(
                new() { Prizes = [.. Prize.Of(amount with { tag = Tag })] }
            ),
            { powerups: [var power, ..] } => Count(
                new() { Pieces_powerup = [new(power.id, power.quantity, Tag)] },
                power.quantity
            ),
            { fukus: [var bag, ..] } => GrantPrizes(new() { Pieces_fukus = [bag], Pieces_fukus_budgets = [1] }),
            _ when keychain is not null => GrantPrizes(
                new() { Pieces_keychain = [new(GachaManager.GachaId.Keychain, keychain.name)] }
            ),
            _ => Prank(id, slot.prize_type),
        };
    }

    /// <summary>
    /// Gives the player prizes that have a presentation of their own: money flies to the wallet, and anything else
    /// comes out of a chest, a capsule or a bag.
    /// </summary>
    static SpinResult GrantPrizes(PopupClaimPrizeDTO prizes)
    {
        prizes.Give();
        return new(
            from =>
            {
                prizes.SingleCurrencyEmitPos = from;
                PopupClaimPrize.CreateSequence(prizes);
            },
            prizes
        );
    }

    /// <summary>
    /// Gives the player prizes that need no presentation. Only their number is shown, because the slot already shows
    /// their picture.
    /// </summary>
    static SpinResult Count(PopupClaimPrizeDTO prizes, int amount)
    {
        prizes.Give();
        return new(
            from =>
                GlobalEffectsManager.instance.AddEffectWithParameters(
                    EffectId.GenericValue,
                    new Parameters().AddInt("money", amount),
                    from
                ),
            prizes
        );
    }

    static SpinResult Prank(string id, string prize_type)
    {
        switch (prize_type)
        {
            case OutfitManager.RentalPrizeId:
                return ReleaseOutfit(id);
            case "CHANGE_SUPERS":
                return new(static _ =>
                    PopupManager.instance.ShowPopup(
                        static root => root.Add(new PopupBombPrank()),
                        nameof(PopupBombPrank)
                    )
                );
            case "DISTRACT_CAKE":
                return new(static _ =>
                    PopupManager.instance.ShowPopup(
                        static root => root.Add(new PopupScratchPrank()),
                        nameof(PopupScratchPrank)
                    )
                );
            case "BOOST_SKILL":
                SkillManager.instance.BoostSkills();
                break;
            default:
                if (!ModifiersManager.instance.ActivateModifier(prize_type))
                    throw new InvalidDataException($"roulette.json: the prize type '{prize_type}' is unknown.");
                break;
        }
        return new(_ => Explain(id));
    }

    /// <summary>Lends the player an outfit.</summary>
    static SpinResult ReleaseOutfit(string id)
    {
        const int OtherSuit = 1000;
        ModifiersManager.instance.ActivateModifier(OutfitManager.RentalPrizeId);
        var seed = TokenEventManager.instance.GetTokenEvent().super_seed + OtherSuit;
        if (!OutfitManager.instance.TryRent(out var kind, out var name, pb_green: .7f, 0, pb_purple: .3f, 0, seed))
            return new(_ => Explain(id));
        return new(_ =>
            PopupClaimPrize.CreateSequence(new() { Pieces_outfit = [new(kind, name, rented: true)] }, () => Explain(id))
        );
    }

    static void Explain(string id) => PopupGlobalEventWelcome2.instance?.bot_window.ShowMessage(id);
}
