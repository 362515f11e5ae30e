namespace Kettlorum.Game.Unused;

/// <summary>Asks one question after the other about what is built, and sets something going for each answer.</summary>
public sealed class Object_Multi_ID_Verifier : Component
{
    public sealed record ConditionDTO(string string_id, int level);

    /// <param name="conditions">Spots with exactly these levels.</param>
    /// <param name="allTrue">All of them, or one.</param>
    /// <param name="succesfully">Called when it is so.</param>
    /// <param name="Error">Called when it is not.</param>
    public sealed record StructDTO(
        List<ConditionDTO> conditions,
        bool allTrue,
        Action? succesfully = null,
        Action? Error = null
    );

    public List<StructDTO> ID_Conditions = [];
    public required OmniPlayer omniPlayer;

    /// <summary>Asks the first question by itself.</summary>
    public bool inAwake;

    /// <summary>The next question.</summary>
    public int index;

    protected override void Started()
    {
        if (inAwake)
            VerifierCondition();
    }

    /// <summary>The answer may ask the next one in turn.</summary>
    public void VerifierCondition()
    {
        var question = ID_Conditions[index++];
        var holds = question.allTrue ? question.conditions.TrueForAll(Holds) : question.conditions.Exists(Holds);
        (holds ? question.succesfully : question.Error)?.Invoke();
    }

    public void VerifierCondition_Next() => VerifierCondition();

    bool Holds(ConditionDTO condition) => (omniPlayer.GetSpot(condition.string_id)?.GetLevel() ?? 0) == condition.level;
}
