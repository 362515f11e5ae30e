namespace Kettlorum.Game.Store;

/// <summary>
/// A payment in real money that a store has received. The store may report the same payment several times, and even in
/// a later session. The goods are handed over only the first time.
/// </summary>
/// <param name="transaction_id">The store's id for the payment.</param>
public sealed class Receipt(string transaction_id) : Payment
{
    internal override bool CanPay(string item, string sink) =>
        !PurchaseDemandManager.instance.IsRedeemed(transaction_id);

    internal override void Charge() => PurchaseDemandManager.instance.SaveReceipt(transaction_id);

    /// <summary>Only plays a sound, because <see cref="PurchaseManager"/> reports the payment to analytics.</summary>
    internal override void ReportSale(string item, string sink) => SoundManager.instance.PlayFx("ui-buy");
}
