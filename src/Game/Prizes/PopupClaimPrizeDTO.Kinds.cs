/*
 * Wraps the raw pieces of each list in Prize objects, so that giving and showing work on a single
 * list. Give calls MergeLists before it credits anything, and Add appends behind the prizes that
 * callers put into Prizes themselves. Pieces that the player already has are marked as given, so
 * crediting skips them while popups still show them. Lucky bags stay in their own list for
 * OpenBag.
 */
namespace Kettlorum.Game.Prizes;

/// <remarks>
/// This file moves the prizes from the lists for single kinds to <see cref="Prizes"/>, in the order in which the player
/// will see them.
/// </remarks>
public sealed partial class PopupClaimPrizeDTO
{
    const string EventTag = "chest/ad";

    /// <summary>
    /// The source lists keep their pieces, so without this flag a second Give would add them again.
    /// </summary>
    bool isSorted;

    internal void MergeLists()
    {
        if (isSorted)
            return;
        isSorted = true;
        // Must run before the currency loop: entries of 5 and 3 in one currency become one prize
        // of 8.
        MergeByCurrency();
        Add(Pieces_powerup, static piece => new PopupClaimPowerUpPrize(piece), !EmitShoudPay);
        // Event prizes, like clothes, dances and keychains below, are credited even if
        // EmitShoudPay is false.
        Add(Pieces_event, static piece => new PopupClaimEventPrize(piece, EventTag));
        Add(Pieces_event_harvest, static piece => new PopupClaimHarvestEventPrize(piece));
        // One entry can yield several prizes, such as random spices.
        foreach (var piece in Pieces_currency)
            Add([.. Prize.Of(piece)], static prize => prize, !EmitShoudPay);
        Add(Pieces_unlimited, static piece => new PopupClaimUnlimitedPrize(piece), !EmitShoudPay);
        Add(Pieces_gacha_spin, static piece => new PopupClaimGachaSpinPrize(piece), !EmitShoudPay);
        Add(Pieces_boost_skills, static _ => new PopupClaimBoostSkillsPrize(), areGiven: true);
        Add(Pieces_prankless_spin, static spins => new PopupClaimEventSpecial(spins), !EmitShoudPay);
        Add(Pieces_Generics, static picture => new PopupClaimGenericPrize(picture));
        Add(
            Pieces_outfit,
            static piece =>
                OutfitManager.instance.GetItem(piece.outfit_id)?.GetSelection(piece.selection_id) is { } item
                    ? new PopupClaimOutfitPrize(item, piece.rented)
                    : null
        );
        Add(
            Pieces_dance,
            static piece =>
                DanceManager.instance.Dances.GetSelection(piece.selection_id) is { } dance
                    ? new PopupClaimDancePrize(dance)
                    : null
        );
        Add(
            Pieces_keychain,
            static piece =>
                GachaManager.instance.GetItem(piece.keychain_id)?.GetSelection(piece.selection_id) is { } item
                    ? new PopupClaimKeychain(item)
                    : null
        );
        Add(Pieces_species, static piece => new PopupClaimSpeciesPrize(piece), areGiven: true);
    }

    /// <param name="make">Creates the prize. Returns null if the game no longer has it.</param>
    /// <param name="areGiven">If true, the player already has these prizes.</param>
    void Add<T>(List<T> pieces, Func<T, Prize?> make, bool areGiven = false)
    {
        // OfType drops the nulls, so a piece whose item isn't found is skipped silently.
        foreach (var prize in pieces.Select(make).OfType<Prize>())
        {
            if (areGiven)
                prize.MarkGiven();
            Prizes.Add(prize);
        }
    }
}
