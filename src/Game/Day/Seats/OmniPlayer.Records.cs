namespace Kettlorum.Game.Day;

/// <summary>
/// Writes down a duel as it is played, so that others can play against it. There it sits in the second seat, where all names end in "_p2".
/// </summary>
public partial class OmniPlayer
{
    /// <summary>The record of this day.</summary>
    public GameplayStorage gameplayStorage = new();

    public GameplayStorage GameplayStorage => gameplayStorage;

    public bool CanWrite => storage_mode == StorageMode.Write && DayKind.Today.IsRecorded;

    public bool CanWriteRTF =>
        storage_mode == StorageMode.Write
        && DayKind.Today.Destination == ScreenGameLoader.Destination.RTF
        && RTFLevelManager.instance.GetStage(StageId.None) is not null;

    public bool CanWriteFTR =>
        storage_mode == StorageMode.Write && DayKind.Today.Destination == ScreenGameLoader.Destination.Foodtruck;

    /// <summary>The player taps something.</summary>
    /// <param name="name">Of the thing.</param>
    /// <param name="papapa">Of a guest: "tko" is 1 when it was his order, "pat" the patience that he had left.</param>
    public virtual void OnPokeClick(string name, Parameters? papapa)
    {
        if (CanWrite)
            gameplayStorage.StoreEvent(
                OnSecondSeat(name),
                true,
                papapa?.GetInt("tko") == 1 ? 1 : 0,
                papapa?.GetFloat("pat") ?? 0
            );
    }

    /// <summary>The cook was spared an errand. Whoever plays this day again cannot know that, so he is not sent there at all.</summary>
    /// <param name="name">Of the thing.</param>
    /// <param name="later">How often he was sent there again after that.</param>
    internal void OnErrandForgotten(string name, int later)
    {
        if (CanWrite)
            gameplayStorage.RemoveErrand(OnSecondSeat(name), later);
    }

    /// <summary>The player takes a coin off a desk.</summary>
    public virtual void OnSlotCollect(string name)
    {
        if (CanWrite)
            gameplayStorage.StoreEvent(OnSecondSeat(name), false, 0, 0);
    }

    public virtual void OnPowerUpClick(int slot)
    {
        if (CanWrite)
            gameplayStorage.StoreEvent("_pu", true, slot, 0);
        TrackUsePowerup();
    }

    /// <summary>The cook has used something.</summary>
    /// <param name="objectPoke">Its name.</param>
    /// <param name="playerCarry">The cook's hands.</param>
    /// <param name="macState">What the machine does now.</param>
    /// <param name="macLock">The cook waits for it.</param>
    /// <param name="macProdDT">Seconds that it still needs.</param>
    public virtual void OnPoke(
        string objectPoke,
        ProductCarryManager playerCarry,
        string macState,
        bool macLock,
        float macProdDT
    )
    {
        if (!CanWrite)
            return;
        var held = Array.ConvertAll(playerCarry.PeekProducts(), static held => held.Id);
        gameplayStorage.StorePoke(OnSecondSeat(objectPoke), held, macState, macLock, macProdDT);
    }

    /// <summary>What this guest paid in a recorded day. Null for whoever plays now.</summary>
    public virtual GameplayStorage.GameplayCollect? GetRecordedCollect(int customer_id) => null;

    /// <summary>Of a recording: what its cook will find when he next uses this. Null for whoever plays now.</summary>
    public virtual GameplayStorage.GameplayPoke? PeekNextRecordedPoke(string objectPoke) => null;

    /// <summary>Of a recording: whether its cook used this next, after so many other things. False for whoever plays now.</summary>
    internal virtual bool HasRecordedErrand(string objectPoke, int after) => false;

    /// <summary>Two desks may become free in one moment. So the record tells who stood where.</summary>
    public virtual void OnGuestInLine(int customer_id, int line)
    {
        if (CanWrite)
            gameplayStorage.StoreGuestLine(customer_id, line);
    }

    /// <summary>Of a recording: the line in which this guest stood then. Null for whoever plays now.</summary>
    public virtual int? GetRecordedLine(int customer_id) => null;

    public virtual void OnTakeOrderCollect(int customer_id, int takeorder_money)
    {
        AddToStat("coin_take", takeorder_money);
        if (CanWrite)
            gameplayStorage.StoreTakeOrderCollect(customer_id, takeorder_money);
    }

    public virtual void OnDeskCollect(int customer_id, int order_money)
    {
        if (CanWrite)
            gameplayStorage.StoreDeskCollect(customer_id, order_money);
    }

    static string OnSecondSeat(string name) => $"{name}_p2";
}
