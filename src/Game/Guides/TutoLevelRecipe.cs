namespace Kettlorum.Game;

/// <summary>A lesson in which a dish is made, step by step.</summary>
public sealed partial class TutoLevelRecipe : Component
{
    /// <param name="SpotId">The machine that is used.</param>
    public sealed record StepDTO(string SpotId);

    public List<StepDTO> steps = [];
    public string RecipeId = "None";
}

/// <summary>The lessons of one cafe.</summary>
public sealed partial record TutorialGroup(IReadOnlyList<TutorialManager.TutooDTO> tutoos);

public sealed partial class TutorialManager
{
    /// <param name="fab_tuto_level">What comes into the level with it.</param>
    public sealed partial record TutooDTO(Template fab_tuto_level);

    /// <summary>Null for a cafe without lessons. So far there are none.</summary>
    public static TutorialGroup? FindTutooGroup(StageId stage) => null;
}
