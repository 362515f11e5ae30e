namespace Kettlorum.Game.Economy;

/// <summary>
/// Vouchers that compensate the player when a cafe is rebuilt and its machines start at the first level again. Each
/// cafe has its own vouchers, and each voucher pays for one upgrade there. The wallet treats them as a currency, which
/// always means those of the current cafe.
/// </summary>
public sealed class VoucherManager : OnePerGame<VoucherManager>
{
    public sealed class VoucherDTO(StageId voucherID) : Balance($"_Vouchers_{voucherID}")
    {
        public StageId voucherID { get; } = voucherID;
    }

    readonly Dictionary<StageId, VoucherDTO> dict_vauchers = [];

    public VoucherDTO[] vouchers =
    [
        .. Enum.GetValues<StageId>()
            .Where(static stage => stage != StageId.None)
            .Select(static stage => new VoucherDTO(stage)),
    ];

    protected override void InstanceCreated()
    {
        foreach (var voucher in vouchers)
            dict_vauchers.Add(voucher.voucherID, voucher);
    }

    public VoucherDTO? FindVoucher(StageId voucher_id) => dict_vauchers.GetValueOrDefault(voucher_id);

    public float GetVoucher(StageId voucher_id) => FindVoucher(voucher_id)?.value ?? 0;

    /// <param name="voucher_id">The cafe in which the vouchers can be used.</param>
    /// <param name="tag">Where the vouchers come from, for analytics.</param>
    /// <param name="update">Ignored, because vouchers never fly to their bar, and are always shown immediately.</param>
    /// <param name="subTag">A more specific source than <paramref name="tag"/>, for analytics.</param>
    public void AddVoucher(StageId voucher_id, float value, string tag, bool update = true, string subTag = "")
    {
        if (value == 0 || FindVoucher(voucher_id) is not { } voucher)
            return;
        voucher.AddCurrency(value);
        TrackingAnalManager.Instance.RegisterEarnVC(CurrencyId.VoucherRework, (long)value, tag, subTag);
    }

    public void SubstractVoucher(StageId voucher_id, float value)
    {
        if (FindVoucher(voucher_id) is { } voucher)
            voucher.SubstractCurrency(value);
    }

    public bool CanAffordVoucher(StageId voucher_id, float value) =>
        FindVoucher(voucher_id) is { } voucher && value <= voucher.value;
}
