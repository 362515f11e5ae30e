namespace Kettlorum.Game;

/// <summary>
/// A duel as one player played it: what he had, all his taps, and what his cook found each time. Others can play against it.
/// </summary>
public sealed partial class GameplayStorage
{
    /// <summary>A tap (or else a coin that is taken) so many seconds after the start.</summary>
    public sealed record GameplayEvent(float Timestamp, string Name, bool IsClick, int IntValue, float FloatValue);

    /// <summary>The cook uses something, with this in his hands, and finds it so.</summary>
    public sealed record GameplayPoke(string ObjectPoke, string[] PlayerCarry, string MacState, bool MacLock, float MacProdDT)
    {
        // A machine that is further than it was then puts its record right.
        public string MacState { get; set; } = MacState;
        public float MacProdDT { get; set; } = MacProdDT;

        /// <summary>His hands need not hold the same as then. Never kept.</summary>
        public bool IgnoreCarry { get; set; }
    }

    /// <summary>What one guest paid. When the recording plays, each sum is paid once: then it is 0.</summary>
    public sealed record GameplayCollect(int CustomerId, int TakeOrderMoney, int OrderMoney)
    {
        public int TakeOrderMoney { get; set; } = TakeOrderMoney;
        public int OrderMoney { get; set; } = OrderMoney;
    }

    readonly Queue<GameplayEvent> events = [];
    readonly Queue<GameplayPoke> pokes = [];
    readonly OrderedDictionary<int, GameplayCollect> collects = [];

    /// <summary>Game time; -1 before the day runs.</summary>
    double start = -1;

    public int seed;

    public void StoreSeed(int seed) => this.seed = seed;
    public int GetSeed() => seed;

    public void OnGameRun() => start = Time.Now;

    public void StoreEvent(string name, bool isClick, int intValue, float floatValue) =>
        events.Enqueue(new((float)(Time.Now - start), name, isClick, intValue, floatValue));

    public void StorePoke(string objectPoke, string[] playerCarry, string macState, bool macLock, float macProdDT) =>
        pokes.Enqueue(new(objectPoke, playerCarry, macState, macLock, macProdDT));

    public void StoreTakeOrderCollect(int customerId, int money) => collects[customerId] = new(customerId, money, 0);

    public void StoreDeskCollect(int customerId, int money) =>
        collects[customerId] = collects.TryGetValue(customerId, out var paid) ? paid with { OrderMoney = money } : new(customerId, 0, money);

    public GameplayCollect? GetCollect(int customerId) => collects.GetValueOrDefault(customerId);
}
