using System.Text.Json.Serialization;

namespace Kettlorum.Game.Day;

/// <summary>
/// A duel as one player played it: what he had, all his taps, and what his cook found each time. Others can play against it.
/// </summary>
public sealed partial class GameplayStorage
{
    /// <summary>A tap (or else a coin that is taken) so many seconds after the start.</summary>
    public sealed record GameplayEvent(float Timestamp, string Name, bool IsClick, int IntValue, float FloatValue);

    /// <summary>The cook uses something, with this in his hands, and finds it so.</summary>
    public sealed record GameplayPoke(
        string ObjectPoke,
        string[] PlayerCarry,
        string MacState,
        bool MacLock,
        float MacProdDT
    )
    {
        // A machine that is further than it was then puts its record right.
        public string MacState { get; set; } = MacState;
        public bool MacLock { get; set; } = MacLock;
        public float MacProdDT { get; set; } = MacProdDT;

        /// <summary>His hands need not hold the same as then.</summary>
        [JsonIgnore]
        public bool IgnoreCarry { get; set; }
    }

    /// <summary>What one guest paid. When the recording plays, each sum is paid once: then it is 0.</summary>
    public sealed record GameplayCollect(int CustomerId, int TakeOrderMoney, int OrderMoney)
    {
        public int TakeOrderMoney { get; set; } = TakeOrderMoney;
        public int OrderMoney { get; set; } = OrderMoney;
    }

    /// <summary>Game time; -1 before the day runs.</summary>
    double start = -1;

    // From here on in the order in which it is written.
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

    /// <summary>One for each guest who has paid.</summary>
    public List<GameplayCollect> gameplay_collects_dict = [];

    public int cust_attended;
    public int coin_sale;
    public int coin_combo;
    public int coin_tip;

    /// <summary>In which line each guest stood, by his number; -1 for one who found no place. Empty in old records.</summary>
    public List<int> guest_lines = [];

    public void StoreSeed(int seed) => this.seed = seed;

    public int GetSeed() => seed;

    public void OnGameRun() => start = Time.Now;

    /// <summary>Seconds of the day so far. Null before it runs.</summary>
    float? Passed => start < 0 ? null : (float)(Time.Now - start);

    public void StoreEvent(string name, bool isClick, int intValue, float floatValue) =>
        gameplay_events_queue.Enqueue(new((float)(Time.Now - start), name, isClick, intValue, floatValue));

    /// <summary>Takes out the tap that sent the cook to a thing, the last but so many.</summary>
    internal void RemoveErrand(string name, int later)
    {
        List<GameplayEvent> taps = [.. gameplay_events_queue];
        taps.RemoveAt(
            taps.FindLastIndex(tap => tap is { IsClick: true, IntValue: 0 } && tap.Name == name && later-- == 0)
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

    /// <summary>Null where the record does not tell.</summary>
    public int? GetGuestLine(int customerId) =>
        customerId < guest_lines.Count && guest_lines[customerId] is >= 0 and var line ? line : null;

    public void StoreTakeOrderCollect(int customerId, int money)
    {
        gameplay_collects_dict.RemoveAll(paid => paid.CustomerId == customerId);
        gameplay_collects_dict.Add(new(customerId, money, 0));
    }

    public void StoreDeskCollect(int customerId, int money)
    {
        if (GetCollect(customerId) is { } paid)
            paid.OrderMoney = money;
        else
            gameplay_collects_dict.Add(new(customerId, 0, money));
    }

    public GameplayCollect? GetCollect(int customerId) =>
        gameplay_collects_dict.Find(paid => paid.CustomerId == customerId);

    public string Serialize() => JsonHelper.Write(this);
}
