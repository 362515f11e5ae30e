namespace Kettlorum.Game.Economy;

/// <summary>
/// Vouchers that a cafe's player gets back when the cafe is rebuilt and its machines start over. Each cafe has its own, and each pays for one
/// improvement. As a currency they are asked for through the wallet, which means the cafe that the player is in.
/// </summary>
public sealed class VoucherManager : OnePerGame<VoucherManager>
{
    /// <summary>The vouchers of one cafe.</summary>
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

    protected override void FirstCreated()
    {
        foreach (var voucher in vouchers)
            dict_vauchers.Add(voucher.voucherID, voucher);
    }

    /// <summary>Null for a cafe that has none.</summary>
    public VoucherDTO? FindVoucher(StageId voucher_id) => dict_vauchers.GetValueOrDefault(voucher_id);

    public float GetVoucher(StageId voucher_id) => FindVoucher(voucher_id)?.value ?? 0;

    /// <param name="voucher_id">The cafe.</param>
    /// <param name="value">How many.</param>
    /// <param name="tag">Where they come from, for the books.</param>
    /// <param name="update">Means nothing here: vouchers never fly, so they are shown at once.</param>
    /// <param name="subTag">Where exactly.</param>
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
