using static Kettlorum.Game.Calendar.TokenEventManager.TokenEventDTO;

namespace Kettlorum.Game.Events;

/// <remarks>What a place gives. It is the player's at once, and safe with whatever he has paid; he sees it when the carousel has stopped.</remarks>
public partial class PopupGlobalEventWelcome2RouletteSlot
{
    const string Tag = TrackingAnalManager.SOURCE_EVENT;

    /// <summary>Something that was won and has yet to be seen.</summary>
    /// <param name="Show">From a place on the screen.</param>
    /// <param name="Prizes">Null for pranks and helpers.</param>
    internal sealed record Win(Action<Vector2> Show, PopupClaimPrizeDTO? Prizes = null);

    internal Win Claim() => Claim(id, Slot);

    /// <summary>Gives the first kind of prize that a place has; one without any plays a prank.</summary>
    internal static Win Claim(string id, SlotDTO slot)
    {
        var (outfit, dance, keychain) = TokenEventManager.instance.GetTokenEvent().GetPieces(slot);
        return slot.prize switch
        {
            { freeSpins: [var spins, ..] } => Count(new() { Pieces_gacha_spin = [new(spins, Tag)] }, spins),
            _ when outfit is not null => Hand(new() { Pieces_outfit = [outfit] }),
            { species: [var spices, ..] } => Hand(
                new() { Prizes = [.. Prize.Of(new(CurrencyId.Spices, spices, Tag))] }
            ),
            _ when dance is not null => Hand(new() { Pieces_dance = [dance] }),
            { unlimitedRefills: [var refill, ..] } => Hand(
                new() { Prizes = [new PopupClaimUnlimitedPrize(refill, Tag)] }
            ),
            { currencies: [var sum, ..] } => Hand(new() { Prizes = [.. Prize.Of(sum with { tag = Tag })] }),
            { powerups: [var power, ..] } => Count(
                new() { Pieces_powerup = [new(power.id, power.quantity, Tag)] },
                power.quantity
            ),
            { fukus: [var bag, ..] } => Hand(new() { Pieces_fukus = [bag], Pieces_fukus_budgets = [1] }),
            _ when keychain is not null => Hand(
                new() { Pieces_keychain = [new(GachaManager.GachaId.Keychain, keychain.name)] }
            ),
            _ => Prank(id, slot.prize_type),
        };
    }

    /// <summary>Money flies; all else comes out of a chest, a capsule or a bag.</summary>
    static Win Hand(PopupClaimPrizeDTO prizes)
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

    /// <summary>What has its picture right there needs only its number.</summary>
    static Win Count(PopupClaimPrizeDTO prizes, int amount)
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

    static Win Prank(string id, string prize_type)
    {
        switch (prize_type)
        {
            case OutfitManager.Lender:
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
                    throw new InvalidDataException($"roulette.json: nobody knows what '{prize_type}' does.");
                break;
        }
        return new(_ => Explain(id));
    }

    /// <summary>Somebody lends the player a suit.</summary>
    static Win ReleaseOutfit(string id)
    {
        const int OtherSuit = 1000;
        ModifiersManager.instance.ActivateModifier(OutfitManager.Lender);
        var seed = TokenEventManager.instance.GetTokenEvent().super_seed + OtherSuit;
        if (!OutfitManager.instance.TryRent(out var kind, out var name, .7f, 0, .3f, 0, seed))
            return new(_ => Explain(id));
        return new(_ =>
            PopupClaimPrize.CreateSequence(new() { Pieces_outfit = [new(kind, name, rented: true)] }, () => Explain(id))
        );
    }

    static void Explain(string id) => PopupGlobalEventWelcome2.instance?.bot_window.ShowMessage(id);
}
