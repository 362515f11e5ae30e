namespace Kettlorum.Game.Day;

/// <summary>
/// Sends one player's guests to the desks, and decides what they order. Each guest joins the shortest line. No more
/// guests come in while all lines are full.
/// </summary>
public sealed partial class ConsumerCommander : CustomerCommander
{
    /// <summary>Seconds until the first guest comes, so that the player can look around first.</summary>
    const float FirstGuestSeconds = 1.5f;

    /// <summary>Raised when a guest has joined a line, or was turned away because the line was full.</summary>
    public static event Action<OmniPlayer>? OnCommandConsumer;

    /// <summary>
    /// The line that new guests join, as an <see cref="EnumConfig.ConsumerPosition"/>. NONE stands for the shortest
    /// line.
    /// </summary>
    public int CONSUMER_POS_SPAWN;

    /// <summary>True during a lesson, when guests never lose patience.</summary>
    public bool TutoPatience;

    public required OmniPlayer omni_player;

    /// <summary>
    /// Modules that change how guests are spawned and what they order, in the order in which they're called. Only the
    /// first one decides how many dishes are ordered.
    /// </summary>
    public ConsumerCommanderModule[] modules = [];

    CustomerPoint[] points = [];

    /// <summary>
    /// When a recorded day is played back, each guest joins the same line as in the recording. If that line is still
    /// full after this many seconds, they join another one.
    /// </summary>
    const float MaxSecondsForRecordedLine = .5f;

    /// <summary>For how many seconds the current guest has waited for room in the line from the recording.</summary>
    float secondsLate;

    static ObjectSpawner Spawner => ObjectSpawner.instance;

    Stats stats => Object.GetRequired<Stats>();

    /// <summary>Seconds that a guest waits for the dishes, or -1 if there is no limit.</summary>
    public float Patience => TutoPatience ? -1 : stats.GetStat(StatId.Patience)?.Value ?? -1;

    /// <summary>Seconds that a guest waits for the cook to take the order, or -1 if there is no limit.</summary>
    public float PrePatience => TutoPatience ? -1 : stats.GetStat(StatId.PrePatience)?.Value ?? -1;

    protected override void Created()
    {
        Menu = new(omni_player.random_menu);
        foreach (var module in modules)
            module.Init();
        FillOrderSizes();
        PrepareBubbles();
        CollectMachineHints();
        GenericLogic.onGameRun += OnGameRun;
        WorldIso.OnStartAfterSpots += StartAfterSpots;
    }

    protected override void Started() => omni_player.InitConsumerCommander();

    protected override void Destroyed()
    {
        GenericLogic.onGameRun -= OnGameRun;
        WorldIso.OnStartAfterSpots -= StartAfterSpots;
    }

    void StartAfterSpots()
    {
        points = omni_player.GetCustomerPoints();
        foreach (var product in omni_player.menu_for_sale)
            Menu.Add(product);
        foreach (var module in modules)
            module.StartAfterSpots();
        Object.GetRequired<GlobalBuffPlacer>().Init(omni_player, clean: false);
    }

    void OnGameRun() => After(FirstGuestSeconds, OpenTheGates);

    public void OpenTheGates()
    {
        foreach (var module in modules)
            module.OpenTheGates();
        if (!ManualSpawn)
            SetSpawning(true);
    }

    void SetSpawning(bool value) => Spawner.SetActive(omni_player.GetSpawnerId(), value);

    protected override void SubGiveMeOrder(Customer c, bool queued)
    {
        omni_player.SpawnCustomer();
        if (queued)
            SetSpawning(false);
    }

    protected override void CommandCustomer(Customer c)
    {
        var guest = (CustomerConsumer)c;
        var recordedLine = omni_player.GetRecordedLine(guest.id) is { } row && row < points.Length ? points[row] : null;
        if (recordedLine is { IsFull: true } && secondsLate < MaxSecondsForRecordedLine)
        {
            secondsLate += Time.FixedDelta;
            After(Time.FixedDelta, () => CommandCustomer(c));
            return;
        }
        secondsLate = 0;
        guest.InitOrder();
        var line = recordedLine is { IsFull: false } ? recordedLine : ChooseLine();
        omni_player.OnGuestInLine(guest.id, Array.IndexOf(points, line));
        var dock = line.DockMe(c);
        var hasPlace = WorldIso.CheckValidVector(dock.dock);
        if (hasPlace)
            PlaceInLine(guest, line, dock);
        UpdateSpawning();
        HiCustomer();
        if (hasPlace)
            omni_player.PlayFx("custo-enter");
        else
            SendAway(guest);
    }

    CustomerPoint ChooseLine() =>
        (ConsumerPosition)CONSUMER_POS_SPAWN switch
        {
            ConsumerPosition.UP_SPAWN => points[0],
            ConsumerPosition.MIDDLE_SPAWN => points[1],
            ConsumerPosition.DOWN_SPAWN => points[2],
            _ => points.MinBy(static line => line.Count)!,
        };

    /// <summary>The desk that the guest is about to reach. Null while others are ahead in the line.</summary>
    internal SlotDesk? DeskAheadOf(Customer guest) =>
        Array.Find(points, line => line.docks[0].vacant == guest)?.Object.Get<SlotDesk>();

    static void PlaceInLine(CustomerConsumer guest, CustomerPoint line, CustomerPoint.CustomerDock dock)
    {
        var desk = line.Object.GetRequired<ObjectPoke>();
        // The cook stands on the other side of the desk, so the guest faces the opposite way.
        var towardsCook = desk.docks is [var cook, ..] ? -cook.direction : new Vector2(1, 0);
        guest.Move.BlinkACell(dock.dock, towardsCook, dock.is_attention_point ? desk : null);
        guest.DoConsumerIntro();
    }

    void UpdateSpawning()
    {
        if (Array.TrueForAll(points, static line => line.IsFull))
            SetSpawning(false);
        else if (!ManualSpawn)
            SetSpawning(true);
    }

    /// <summary>Removes a guest for whom there is no place, as if they had never come.</summary>
    static void SendAway(CustomerConsumer guest)
    {
        MyLogger.Log("Fixing overflow customer count");
        GenericLogic.instance.SubstractTrackCurrent("spawn-customers", 1);
        guest.Object.Destroy();
    }

    void HiCustomer()
    {
        OnCommandConsumer?.Invoke(omni_player);
        foreach (var module in modules)
            module.HiCustomer();
    }

    /// <summary>Counts a guest whose visit is over.</summary>
    public void ByeCustomer()
    {
        omni_player.AttendCustomer();
        foreach (var module in modules)
            module.ByeCustomer();
    }

    /// <summary>Frees a guest's place in the line, and lets the next guest move up.</summary>
    /// <param name="cell">The cell that the guest leaves.</param>
    /// <param name="is_bye_bye">If true, the guest leaves the cafe. Otherwise they move up in the line.</param>
    public void UndockMe(Customer c, Vector2 cell, bool is_bye_bye)
    {
        foreach (var line in points)
        {
            if (!line.UndockMe(c, cell, out var free))
                continue;
            if (free?.vacant is { } next && WorldIso.CheckValidVector(free.dock))
                next.Move.ClickACell(
                    free.dock,
                    default,
                    free.is_attention_point ? line.Object.GetRequired<ObjectPoke>() : null
                );
            if (is_bye_bye && !ManualSpawn && !line.IsFull)
                SetSpawning(true);
            return;
        }
    }
}
