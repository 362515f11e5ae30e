namespace Kettlorum.Game;

/// <summary>The capsule machine. So far it is empty.</summary>
public sealed partial class GachaManager : OnePerGame<GachaManager>
{
    public GachaGameEvent gacha_event = new();

    /// <summary>Turns of the machine that cost nothing.</summary>
    public readonly record struct GachaSpinPrizeDTO(int freeSpins, string tag);

    /// <summary>What the machine is dressed up for.</summary>
    public sealed partial class GachaGameEvent
    {
        public IReadOnlyList<GachaEvent> GetActiveEvents() => [];
        public bool E_Event_Time_IsAviable() => false;
    }
}
