namespace Kettlorum.Game.Unused;

/// <summary>Checks one condition after another about what is built, and calls an action for each result.</summary>
public sealed class Object_Multi_ID_Verifier : Component
{
    public sealed record ConditionDTO(string string_id, int level);

    /// <param name="conditions">Spots and the exact level that each must have.</param>
    /// <param name="allTrue">If true, all conditions must hold. Otherwise, one is enough.</param>
    /// <param name="succesfully">Called if the conditions hold.</param>
    /// <param name="Error">Called if the conditions don't hold.</param>
    public sealed record StructDTO(
        List<ConditionDTO> conditions,
        bool allTrue,
        Action? succesfully = null,
        Action? Error = null
    );

    public List<StructDTO> ID_Conditions = [];
    public required OmniPlayer omniPlayer;

    /// <summary>If true, the first check runs by itself when the scene starts.</summary>
    public bool inAwake;

    /// <summary>The index of the next check.</summary>
    public int index;

    protected override void Started()
    {
        if (inAwake)
            VerifierCondition();
    }

    /// <summary>Runs the next check. The action that it calls may in turn run the one after that.</summary>
    public void VerifierCondition()
    {
        var check = ID_Conditions[index++];
        var isMet = check.allTrue ? check.conditions.TrueForAll(IsMet) : check.conditions.Exists(IsMet);
        (isMet ? check.succesfully : check.Error)?.Invoke();
    }

    public void VerifierCondition_Next() => VerifierCondition();

    bool IsMet(ConditionDTO condition) => (omniPlayer.GetSpot(condition.string_id)?.GetLevel() ?? 0) == condition.level;
}
