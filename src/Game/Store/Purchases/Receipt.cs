namespace Kettlorum.Game.Store;

/// <summary>
/// Payment that a store has taken, in real money. The store may tell of it late, even on another evening, and more than once: what it pays for
/// is handed over the first time.
/// </summary>
/// <param name="transaction_id">By which the store knows the payment.</param>
public sealed class Receipt(string transaction_id) : Payment
{
    internal override bool CanPay(string item, string sink) =>
        !PurchaseDemandManager.instance.IsRedeemed(transaction_id);

    internal override void Take() => PurchaseDemandManager.instance.KeepReceipt(transaction_id);

    /// <summary>The store module keeps books of its own.</summary>
    internal override void Celebrate(string item, string sink) => SoundManager.instance.PlayFx("ui-buy");
}
