namespace Kettlorum.Game.Day;

/// <summary>
/// Leads one player's guests to the desks, and decides what they order. Each joins the shortest line; while all lines are full, nobody
/// else comes in.
/// </summary>
public sealed partial class ConsumerCommander : CustomerCommander
{
    /// <summary>The day has begun, and the player looks around first.</summary>
    const float FirstGuestSeconds = 1.5f;

    /// <summary>A guest has taken his place in a line.</summary>
    public static event Action<OmniPlayer>? OnCommandConsumer;

    /// <summary>The line that the next guest joins: an <see cref="EnumConfig.ConsumerPosition"/>.</summary>
    public int CONSUMER_POS_SPAWN;

    /// <summary>Nobody loses patience while a lesson explains.</summary>
    public bool TutoPatience;

    public required OmniPlayer omni_player;

    /// <summary>Told of everything in this order.</summary>
    public ConsumerCommanderModule[] modules = [];

    CustomerPoint[] points = [];

    /// <summary>A recorded guest waits so long for the place that he had then, when it is not free yet.</summary>
    const float MostSecondsLate = .5f;

    /// <summary>How long he has waited for it.</summary>
    float secondsLate;

    static ObjectSpawner Spawner => ObjectSpawner.instance;

    Stats stats => Object.Need<Stats>();

    /// <summary>Seconds that a guest waits for his dishes; -1 is for ever.</summary>
    public float Patience => TutoPatience ? -1 : stats.GetStat(StatId.Patience)?.Value ?? -1;

    /// <summary>Seconds that a guest waits to be asked; -1 is for ever.</summary>
    public float PrePatience => TutoPatience ? -1 : stats.GetStat(StatId.PrePatience)?.Value ?? -1;

    protected override void Created()
    {
        Menu = new(omni_player.random_menu);
        foreach (var module in modules)
            module.Init();
        FillOrderSizes();
        PrepareBubbles();
        LearnHelps();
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
        Object.Need<GlobalBuffPlacer>().Init(omni_player, clean: false);
    }

    void OnGameRun() => After(FirstGuestSeconds, OpenTheGates);

    public void OpenTheGates()
    {
        foreach (var module in modules)
            module.OpenTheGates();
        if (!ManualSpawn)
            LetIn(true);
    }

    void LetIn(bool value) => Spawner.SetActive(omni_player.GetSpawnerId(), value);

    protected override void SubGiveMeOrder(Customer c, bool queued)
    {
        omni_player.SpawnCustomer();
        if (queued)
            LetIn(false);
    }

    protected override void CommandCustomer(Customer c)
    {
        var guest = (CustomerConsumer)c;
        var then = omni_player.GetRecordedLine(guest.id) is { } row && row < points.Length ? points[row] : null;
        if (then is { IsFull: true } && secondsLate < MostSecondsLate)
        {
            secondsLate += Time.FixedDelta;
            After(Time.FixedDelta, () => CommandCustomer(c));
            return;
        }
        secondsLate = 0;
        guest.InitOrder();
        var line = then is { IsFull: false } ? then : ChooseLine();
        omni_player.OnGuestInLine(guest.id, Array.IndexOf(points, line));
        var place = line.DockMe(c);
        var hasPlace = WorldIso.CheckValidVector(place.dock);
        if (hasPlace)
            Welcome(guest, line, place);
        LetInWhileThereIsRoom();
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

    /// <summary>The desk that he is about to reach; null while others stand before him.</summary>
    internal SlotDesk? DeskAheadOf(Customer guest) =>
        Array.Find(points, line => line.docks[0].vacant == guest)?.Object.Get<SlotDesk>();

    static void Welcome(CustomerConsumer guest, CustomerPoint line, CustomerPoint.CustomerDock place)
    {
        var desk = line.Object.Need<ObjectPoke>();
        // The cook's first place is on the other side.
        var towardsCook = desk.docks is [var cook, ..] ? -cook.direction : new Vector2(1, 0);
        guest.Move.BlinkACell(place.dock, towardsCook, place.is_attention_point ? desk : null);
        guest.DoConsumerIntro();
    }

    void LetInWhileThereIsRoom()
    {
        if (Array.TrueForAll(points, static line => line.IsFull))
            LetIn(false);
        else if (!ManualSpawn)
            LetIn(true);
    }

    /// <summary>A guest for whom there is no place has never been here.</summary>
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

    /// <summary>A guest leaves his place in the line, and whoever stood behind him moves up.</summary>
    /// <param name="cell">Where he stood.</param>
    /// <param name="is_bye_bye">He does not move up himself, but leaves.</param>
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
                    free.is_attention_point ? line.Object.Need<ObjectPoke>() : null
                );
            if (is_bye_bye && !ManualSpawn && !line.IsFull)
                LetIn(true);
            return;
        }
    }
}
