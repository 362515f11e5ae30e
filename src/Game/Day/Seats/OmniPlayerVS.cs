namespace Kettlorum.Game;

/// <summary>An opponent whose recorded day is played again. So far there are no duels.</summary>
public sealed class OmniPlayerVS : OmniPlayer
{
    static readonly PerGame<int> faults = new(static () => 0);

    /// <summary>How often the replay did not go as recorded.</summary>
    public static int FAULTS { get => faults.Value; set => faults.Value = value; }
}
