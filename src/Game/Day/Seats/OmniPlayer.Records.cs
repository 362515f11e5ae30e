namespace Kettlorum.Game.Day;

/// <summary>
/// Records a duel while it is played, so that others can play against it. In their duels, this player is in the second
/// seat, where the names of all objects end in "_p2".
/// </summary>
public partial class OmniPlayer
{
    /// <summary>The recording of this day.</summary>
    public GameplayStorage gameplayStorage = new();

    public GameplayStorage GameplayStorage => gameplayStorage;

    public bool CanWrite => storage_mode == StorageMode.Write && DayKind.Today.IsRecorded;

    public bool CanWriteRTF =>
        storage_mode == StorageMode.Write
        && DayKind.Today.Destination == ScreenGameLoader.Destination.RTF
        && RTFLevelManager.instance.GetStage(StageId.None) is not null;

    public bool CanWriteFTR =>
        storage_mode == StorageMode.Write && DayKind.Today.Destination == ScreenGameLoader.Destination.Foodtruck;

    /// <summary>Called when the player taps an object.</summary>
    /// <param name="name">The name of the object.</param>
    /// <param name="papapa">
    /// Details of a tap on a guest, or null. "tko" is 1 if the tap took the order, and "pat" is the patience that the
    /// guest had left, in seconds.
    /// </param>
    public virtual void OnPokeClick(string name, Parameters? papapa)
    {
        if (CanWrite)
            gameplayStorage.StoreEvent(
                WithSecondPlayerSuffix(name),
                true,
                papapa?.GetInt("tko") == 1 ? 1 : 0,
                papapa?.GetFloat("pat") ?? 0
            );
    }

    /// <summary>
    /// Called when an errand of the cook has been cancelled. Removes the tap that sent the cook there from the
    /// recording, because the playback wouldn't know that the errand was cancelled.
    /// </summary>
    /// <param name="name">The name of the object that the cook was sent to.</param>
    /// <param name="laterTaps">How many later taps sent the cook to the same object again.</param>
    internal void OnErrandCancelled(string name, int laterTaps)
    {
        if (CanWrite)
            gameplayStorage.RemoveErrand(WithSecondPlayerSuffix(name), laterTaps);
    }

    /// <summary>Called when the player collects the coin from a desk.</summary>
    public virtual void OnSlotCollect(string name)
    {
        if (CanWrite)
            gameplayStorage.StoreEvent(WithSecondPlayerSuffix(name), false, 0, 0);
    }

    public virtual void OnPowerUpClick(int slot)
    {
        if (CanWrite)
            gameplayStorage.StoreEvent("_pu", true, slot, 0);
        TrackUsePowerup();
    }

    /// <summary>Called when the cook has used an object.</summary>
    /// <param name="objectPoke">The name of the object.</param>
    /// <param name="playerCarry">The cook's hands.</param>
    /// <param name="macState">The state of the machine. Empty for other objects.</param>
    /// <param name="macLock">If true, the cook waits for the machine.</param>
    /// <param name="macProdDT">Seconds that the machine still needs.</param>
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
        gameplayStorage.StorePoke(WithSecondPlayerSuffix(objectPoke), held, macState, macLock, macProdDT);
    }

    /// <summary>
    /// In a recorded day, returns what the guest paid in the recording. Null for players who are playing now.
    /// </summary>
    public virtual GameplayStorage.GameplayCollect? GetRecordedCollect(int customer_id) => null;

    /// <summary>
    /// If this is a recorded player, returns the state in which the cook found the object, provided that it's the next
    /// object in the recording. Otherwise, returns null.
    /// </summary>
    public virtual GameplayStorage.GameplayPoke? PeekNextRecordedPoke(string objectPoke) => null;

    /// <summary>
    /// Looks ahead in the recording, and returns true if the cook uses this object there as well. Always returns false
    /// for players who are playing now.
    /// </summary>
    /// <param name="after">How many other objects the cook uses before this one.</param>
    internal virtual bool HasRecordedErrand(string objectPoke, int after) => false;

    /// <summary>
    /// Records the line in which a guest waits. If two desks become free at the same moment, the playback couldn't tell
    /// which one the guest chose.
    /// </summary>
    public virtual void OnGuestInLine(int customer_id, int line)
    {
        if (CanWrite)
            gameplayStorage.StoreGuestLine(customer_id, line);
    }

    /// <summary>
    /// In a recorded day, returns the line in which the guest waited in the recording. Null for
    /// players who are playing now.
    /// </summary>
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

    static string WithSecondPlayerSuffix(string name) => $"{name}_p2";
}
