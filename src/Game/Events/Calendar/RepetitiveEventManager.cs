namespace Kettlorum.Game;

/// <summary>Days that a cafe celebrates every year. So far none does.</summary>
public sealed class RepetitiveEventManager : OnePerGame<RepetitiveEventManager>
{
    public bool IsAviable(StageId stageid, EventRepetitive repetitive_event) => false;

    /// <summary>The share of the price that the day takes off.</summary>
    public float GetOffer(StageId stageid, EventRepetitive repetitive_event) => 1;
}
