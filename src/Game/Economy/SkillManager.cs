namespace Kettlorum.Game;

/// <summary>What the cook has learned: nothing yet.</summary>
public sealed class SkillManager : OnePerGame<SkillManager>
{
    /// <summary>The levels of all skills together.</summary>
    public int GetSkillPoints() => 0;
}
