namespace Kettlorum.Game;

/// <summary>Between a map and a day, both ways. Whoever sends the player here says first where he goes.</summary>
public sealed partial class ScreenGameLoader : Component
{
    public enum Destination { Single, AI, VS, AI_Endless, RTF, Decoration, Foodtruck }

    sealed class Ticket
    {
        public bool Unload, MiniGame, InGame;
        public Destination Destination;
    }

    static readonly PerGame<Ticket> ticket = new(static () => new());

    /// <summary>Out of a day, not into one.</summary>
    public static bool FLAG_UNLOAD { get => ticket.Value.Unload; set => ticket.Value.Unload = value; }

    /// <summary>The coffee game comes first.</summary>
    public static bool FLAG_MINIGAME { get => ticket.Value.MiniGame; set => ticket.Value.MiniGame = value; }

    /// <summary>The player is in a day, or on the way into one.</summary>
    public static bool IN_GAME { get => ticket.Value.InGame; private set => ticket.Value.InGame = value; }

    /// <summary>What kind of day.</summary>
    public static Destination destination { get => ticket.Value.Destination; set => ticket.Value.Destination = value; }
}
