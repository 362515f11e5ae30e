namespace Kettlorum.Game;

/// <remarks>
/// What is won is the player's from the moment in which he is to see it. The claim only lets it fly to its bar, so nothing is lost when the
/// game ends before.
/// </remarks>
public sealed partial class PopupClaimPrizeDTO
{
    /// <summary>Hands out what counts as money or stock, once. The bars do not show it before it has flown there.</summary>
    public void Pay()
    {
        if (!EmitShoudPay) return;
        EmitShoudPay = false;
        foreach (var piece in Pieces_currency) BalanceManager.instance.AddCurrency(piece.currency_id, piece.value, piece.tag, update: false);
        foreach (var piece in Pieces_unlimited) BalanceManager.instance.ApplyUnlimited(piece, "source_free");
        foreach (var piece in Pieces_gacha_spin) GachaManager.instance.AddFreeSpins(piece);
        foreach (var piece in Pieces_powerup) PowerUpManager.instance.GetPowerUp(piece.id)?.AddStock(piece.quantity, save: true, piece.tracking_tag);
    }

    /// <summary>Hands out everything without showing it: there is no popup that could.</summary>
    void GiveUnseen()
    {
        Pay();
        foreach (var piece in Pieces_currency) BalanceManager.instance.UpdateCurrency(piece.currency_id);
        foreach (var piece in Pieces_outfit)
            if (!piece.rented) OutfitManager.instance.Collect(piece.outfit_id, piece.selection_id, save: true);
    }
}
