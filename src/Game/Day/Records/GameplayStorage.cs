using System.Text.Json.Serialization;

namespace Kettlorum.Game.Day;

/// <summary>
/// The recording of one player's day in a duel: what the player had, all taps, and in which state the cook found each
/// object. Other players can play against it.
/// </summary>
public sealed partial class GameplayStorage
{
    /// <summary>
    /// A tap, and the seconds since the start of the day. If <paramref name="IsClick"/> is false, a coin
    /// was collected instead.
    /// </summary>
    public sealed record GameplayEvent(float Timestamp, string Name, bool IsClick, int IntValue, float FloatValue);

    /// <summary>The use of an object by the cook: what the cook carried, and in which state the machine was.</summary>
    public sealed record GameplayPoke(
        string ObjectPoke,
        string[] PlayerCarry,
        string MacState,
        bool MacLock,
        float MacProdDT
    )
    {
        // These can change during playback, if a machine has already got further than in the recording.
        public string MacState { get; set; } = MacState;
        public bool MacLock { get; set; } = MacLock;
        public float MacProdDT { get; set; } = MacProdDT;

        /// <summary>True if the cook doesn't need to carry the same dishes as in the recording.</summary>
        [JsonIgnore]
        public bool IgnoreCarry { get; set; }
    }

    /// <summary>What one guest paid. During playback, each amount is paid once and then set to 0.</summary>
    public sealed record GameplayCollect(int CustomerId, int TakeOrderMoney, int OrderMoney)
    {
        public int TakeOrderMoney { get; set; } = TakeOrderMoney;
        public int OrderMoney { get; set; } = OrderMoney;
    }

    /// <summary>The game time when the day started, or -1 before that.</summary>
    double start = -1;

    // The fields below are serialised in this order.
    public int seed;
    public string gender = "";
    public List<string> spot_ids = [];
    public List<int> spot_levels = [];
    public List<string> product_ids = [];
    public List<int> product_levels = [];
    public List<int> product_empower_stock = [];
    public List<string> skill_ids = [];
    public List<int> skill_levels = [];
    public List<string> outfitSkillValues_ids = [];
    public List<int> outfitSkillValues_levels = [];
    public List<string> outfit_ids = [];
    public List<string> outfit_selections = [];
    public string dance_selection = "";
    public string[] powerup_selection = ["", "", ""];
    public List<string> active_modifiers = [];
    public Queue<GameplayEvent> gameplay_events_queue = [];
    public Queue<GameplayPoke> gameplay_pokes_queue = [];

    /// <summary>One entry for each guest who has paid.</summary>
    public List<GameplayCollect> gameplay_collects_dict = [];

    public int cust_attended;
    public int coin_sale;
    public int coin_combo;
    public int coin_tip;

    /// <summary>
    /// The line in which each guest stood, by the number of the guest. -1 if the guest found no place.
    /// Empty in old recordings.
    /// </summary>
    public List<int> guest_lines = [];

    public void StoreSeed(int seed) => this.seed = seed;

    public int GetSeed() => seed;

    public void OnGameRun() => start = Time.Now;

    /// <summary>Seconds since the day started, or null before that.</summary>
    float? ElapsedSeconds => start < 0 ? null : (float)(Time.Now - start);

    public void StoreEvent(string name, bool isClick, int intValue, float floatValue) =>
        gameplay_events_queue.Enqueue(new((float)(Time.Now - start), name, isClick, intValue, floatValue));

    /// <summary>Removes a tap that sent the cook to an object.</summary>
    /// <param name="name">The name of the object.</param>
    /// <param name="laterTaps">How many later taps on the same object there are. These stay.</param>
    internal void RemoveErrand(string name, int laterTaps)
    {
        List<GameplayEvent> taps = [.. gameplay_events_queue];
        taps.RemoveAt(
            taps.FindLastIndex(tap => tap is { IsClick: true, IntValue: 0 } && tap.Name == name && laterTaps-- == 0)
        );
        gameplay_events_queue = new(taps);
    }

    public void StorePoke(string objectPoke, string[] playerCarry, string macState, bool macLock, float macProdDT) =>
        gameplay_pokes_queue.Enqueue(new(objectPoke, playerCarry, macState, macLock, macProdDT));

    public void StoreGuestLine(int customerId, int line)
    {
        while (guest_lines.Count <= customerId)
            guest_lines.Add(-1);
        guest_lines[customerId] = line;
    }

    /// <summary>Returns null if the recording doesn't contain the line.</summary>
    public int? GetGuestLine(int customerId) =>
        customerId < guest_lines.Count && guest_lines[customerId] is >= 0 and var line ? line : null;

    public void StoreTakeOrderCollect(int customerId, int money)
    {
        gameplay_collects_dict.RemoveAll(payment => payment.CustomerId == customerId);
        gameplay_collects_dict.Add(new(customerId, money, 0));
    }

    public void StoreDeskCollect(int customerId, int money)
    {
        if (GetCollect(customerId) is { } payment)
            payment.OrderMoney = money;
        else
            gameplay_collects_dict.Add(new(customerId, 0, money));
    }

    public GameplayCollect? GetCollect(int customerId) =>
        gameplay_collects_dict.Find(payment => payment.CustomerId == customerId);

    public string Serialize() => JsonHelper.Write(this);
}
