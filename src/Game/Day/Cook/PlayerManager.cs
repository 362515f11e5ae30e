namespace Kettlorum.Game.Day;

/// <summary>The seats of a level: who sits there, and his cook. A tap on the floor sends the first one's cook there.</summary>
public sealed class PlayerManager : OnePerScene<PlayerManager>
{
    /// <summary>Taps on the floor count.</summary>
    public bool enable_cell_click = true;

    /// <summary>The objects below which the cooks walk. Null for the map itself.</summary>
    public SceneObject? spawn_parent_p1;
    public SceneObject? spawn_parent_p2;

    /// <summary>Null while the seat is empty.</summary>
    public OmniPlayer? omni_player1;
    public OmniPlayer? omni_player2;

    /// <summary>The cook of each seat. They come when the level starts.</summary>
    public Player? player1;
    public Player? player2;

    /// <summary>Nothing on the floor has taken this frame's tap: see <see cref="TakeTap"/>.</summary>
    public bool canTouchThis = true;

    public Player? Player1 => player1;
    public Player? Player2 => player2;

    /// <summary>After the floor and what is tapped on it, before the day, which knows the cooks.</summary>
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

    /// <summary>Puts a cook before the last desk. Null, and an error, when the map has none.</summary>
    static Player? Spawn(string name, OmniPlayer seat, SceneObject? parent, string desk)
    {
        var place = WorldIso.instance.GetPoke(desk);
        place?.UpdateDocks();
        if (place?.docks is not [var dock, ..])
        {
            Log.Error($"The map has no '{desk}' with a place for a cook, so nobody cooks for {seat.name}.");
            return null;
        }
        var template = DLCManager.instance.GetSpot($"{seat.GetGender()}", 0) ?? CookTemplate.Build;
        return SceneObject.Build<Player>(name, Dress, parent ?? WorldIso.instance.map_tile);

        void Dress(SceneObject root)
        {
            template(root);
            root.Need<Player>().omniPlayer = seat;
            var iso = root.Need<ObjectIso>();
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

    /// <summary>To be called by whatever on the floor answers to a tap, so that the cook does not walk there as well.</summary>
    public static void TakeTap() => Current?.canTouchThis = false;

    /// <summary>A bot or a recording taps something. The player's own tap in this frame stays what it was.</summary>
    public void TapForAnother(ObjectPoke thing, Parameters? parameters)
    {
        var isFree = canTouchThis;
        thing.OnExternalMouseDown(parameters);
        canTouchThis = isFree;
    }

    /// <summary>A desk is no floor. Whoever taps it a moment before its guest is there means him: the cook goes on with his work, and asks him when he has come.</summary>
    void WalkTo(Vector2 point)
    {
        if (
            WorldIso
                .instance.GetPokes()
                .OfType<SlotDesk>()
                .FirstOrDefault(desk => desk.omni_player == omni_player1 && desk.IsMeantAt(point)) is
            { } desk
        )
            desk.ExpectGuest();
        else
            player1?.Move.ClickAPoint(point);
    }
}
