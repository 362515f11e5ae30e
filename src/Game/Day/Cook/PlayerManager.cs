namespace Kettlorum.Game.Day;

/// <summary>
/// Creates the cooks of a level. There are two seats: the first is for the player, and the second for the rival in a
/// duel. A tap on the floor sends the cook of the first seat there.
/// </summary>
public sealed class PlayerManager : OnePerScene<PlayerManager>
{
    /// <summary>True if taps on the floor send the cook there.</summary>
    public bool enable_cell_click = true;

    /// <summary>The parent object of the first cook. If null, the map is used.</summary>
    public SceneObject? spawn_parent_p1;

    /// <summary>The parent object of the second cook. If null, the map is used.</summary>
    public SceneObject? spawn_parent_p2;

    /// <summary>The player in the first seat, or null if it is empty.</summary>
    public OmniPlayer? omni_player1;

    /// <summary>The player in the second seat, or null if it is empty.</summary>
    public OmniPlayer? omni_player2;

    /// <summary>The cook of the first seat. Null until the level has started.</summary>
    public Player? player1;

    /// <summary>The cook of the second seat. Null until the level has started, or if the seat is empty.</summary>
    public Player? player2;

    /// <summary>
    /// True unless something on the floor has already handled this frame's tap, see <see cref="ConsumeTap"/>.
    /// </summary>
    public bool canTouchThis = true;

    public Player? Player1 => player1;
    public Player? Player2 => player2;

    /// <summary>
    /// Runs after the floor and everything on it that handles taps, but before the day's logic, which needs the cooks.
    /// </summary>
    public override int Order => -10;

    protected override void Started()
    {
        if (omni_player1 is not null)
            player1 = Spawn("player", omni_player1, spawn_parent_p1, "desk-slot2");
        if (omni_player2 is null)
            return;
        player2 = Spawn("player_p2", omni_player2, spawn_parent_p2, "desk-slot2_p2");
        player2?.Get<SortGroup>()?.Layer = "ObjectIsoBotter2";
    }

    /// <summary>
    /// Creates a cook in front of the given desk. Logs an error and returns null if the map has no such desk.
    /// </summary>
    static Player? Spawn(string name, OmniPlayer omniPlayer, SceneObject? parent, string desk)
    {
        var slotDesk = WorldIso.instance.GetPoke(desk);
        slotDesk?.UpdateDocks();
        if (slotDesk?.docks is not [var dock, ..])
        {
            Log.Error($"The map has no '{desk}' with a place for a cook, so {omniPlayer.name} plays without one.");
            return null;
        }
        var template = DLCManager.instance.GetSpot($"{omniPlayer.GetGender()}", 0) ?? CookTemplate.Build;
        return SceneObject.Build<Player>(name, Dress, parent ?? WorldIso.instance.map_tile);

        void Dress(SceneObject root)
        {
            template(root);
            root.GetRequired<Player>().omniPlayer = omniPlayer;
            var iso = root.GetRequired<ObjectIso>();
            iso.p_x = (int)dock.dock.X;
            iso.p_y = (int)dock.dock.Y;
        }
    }

    protected override void FixedStep()
    {
        omni_player1?.GameUpdate(Time.FixedDelta);
        omni_player2?.GameUpdate(Time.FixedDelta);
    }

    protected override void Step()
    {
        if (
            enable_cell_click
            && canTouchThis
            && Pointer.WasPressed
            && !Pointer.IsOverInterface
            && GenericLogic.Current is { IsRunning: true }
        )
            WalkTo(Pointer.PressedAt);
        canTouchThis = true;
    }

    /// <summary>
    /// Must be called by everything on the floor that handles a tap. Otherwise the cook walks there as well.
    /// </summary>
    public static void ConsumeTap() => Current?.canTouchThis = false;

    /// <summary>
    /// Taps an object on behalf of a bot or a recording. This doesn't use up the player's own tap in the same frame.
    /// </summary>
    public void TapForAnother(ObjectPoke thing, Parameters? parameters)
    {
        var isFree = canTouchThis;
        thing.OnExternalMouseDown(parameters);
        canTouchThis = isFree;
    }

    /// <summary>
    /// Sends the cook to a tapped point. If there's a desk at that point, the tap is meant for the guest who is about
    /// to arrive there: the cook finishes the current errands, and takes the order as soon as the guest has arrived.
    /// </summary>
    void WalkTo(Vector2 point)
    {
        if (
            WorldIso
                .instance.GetPokes()
                .OfType<SlotDesk>()
                .FirstOrDefault(desk => desk.omni_player == omni_player1 && desk.IsTappedAt(point)) is
            { } desk
        )
            desk.ExpectGuest();
        else
            player1?.Move.ClickAPoint(point);
    }
}
