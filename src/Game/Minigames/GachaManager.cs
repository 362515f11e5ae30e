namespace Kettlorum.Game;

/// <summary>The capsule machine. So far it is closed, and only its free turns are counted.</summary>
public sealed partial class GachaManager : OnePerGame<GachaManager>
{
    const string save_free_spins = "gacha_free_spins";

    public enum GachaId { None, Keychain }

    public GachaGameEvent gacha_event = new();

    /// <summary>A keychain out of the machine's album.</summary>
    public sealed record KeychainPieceDTO(GachaId keychain_id, string selection_id);

    /// <summary>The player comes back from the machine to this tab of the shop. So far nobody leaves for it.</summary>
    public void SetLastShopCategoryId(ShopWindow.ShopCategoryId id) { }

    /// <summary>Turns of the machine that cost nothing.</summary>
    public readonly record struct GachaSpinPrizeDTO(int freeSpins, string tag);

    /// <summary>Turns that are still to be had for nothing.</summary>
    public int Free_spins { get; private set; }

    /// <param name="q">How many.</param>
    /// <param name="tag">Where they come from, for the books.</param>
    /// <param name="subTag">Where exactly.</param>
    public void AddFreeSpins(int q, string tag, string subTag = "")
    {
        Free_spins += q;
        SaveManager.instance.SetData(save_free_spins, Free_spins);
        TrackingAnalManager.Instance.RegisterEarnVC(CurrencyId.GachaSpin, q, tag, subTag);
    }

    public void AddFreeSpins(GachaSpinPrizeDTO o) => AddFreeSpins(o.freeSpins, o.tag);

    protected override void Started()
    {
        SaveManager.instance.onLoadingData += OnLoadingData;
        SaveManager.instance.RegisterOnLoadData(() => Free_spins = SaveManager.instance.GetDataInt(save_free_spins), priority: 2);
    }

    void OnLoadingData()
    {
        SaveManager.instance.onLoadingData -= OnLoadingData;
        SaveManager.instance.RegisterData(save_free_spins, 0);
    }

    /// <summary>What the machine is dressed up for.</summary>
    public sealed partial class GachaGameEvent
    {
        public IReadOnlyList<GachaEvent> GetActiveEvents() => [];
        public bool E_Event_Time_IsAviable() => false;
    }
}
