namespace Kettlorum.Game;

/// <summary>Between the map of cafes and a cafe, both ways. Whoever sends the player here says first where he goes.</summary>
public sealed partial class ScreenStageLoader : Component
{
    public enum LOAD_MODE { UNLOAD, LOAD, RELOAD }
    public enum LEVEL_STAGE { NORMAL, FOODTRUCK }
    public enum MAP_STAGE { NORMAL, SALTMERE, HERITAGE }

    sealed class Ticket
    {
        public LOAD_MODE Mode = LOAD_MODE.LOAD;
        public LEVEL_STAGE Level;
        public MAP_STAGE Map;
    }

    static readonly PerGame<Ticket> ticket = new(static () => new());

    /// <summary>Into the cafe, out of it, or in once more.</summary>
    public static LOAD_MODE FLAG_LOAD_MODE { get => ticket.Value.Mode; set => ticket.Value.Mode = value; }

    public static LEVEL_STAGE LEVEL_STAGE_SELECTION { get => ticket.Value.Level; set => ticket.Value.Level = value; }

    /// <summary>The map to return to.</summary>
    public static MAP_STAGE MAP_STAGE_SELECTION { get => ticket.Value.Map; set => ticket.Value.Map = value; }
}
