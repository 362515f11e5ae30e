namespace Kettlorum.Game.Day;

/// <summary>
/// A file in content/lessons. There is one for each cafe, and one for everything that all cafes share.
/// </summary>
/// <param name="Stage">The cafe that the lessons belong to. "None" if they can be given in any cafe.</param>
/// <param name="Lessons">The lessons. If several of them fit a day, the first one is used.</param>
/// <param name="RecipeSteps">
/// The steps that explain each part of a recipe. Only one of the files contains them, because they're the same in all
/// cafes.
/// </param>
sealed record LessonTable(StageId Stage, LessonTable.Lesson[] Lessons, LessonTable.RecipePhases? RecipeSteps = null)
{
    internal enum Kind
    {
        GameIntro,
        FastDay,
        Empowered,
        Recipe,
    }

    /// <param name="Name">
    /// The name by which saves remember the lesson. It must not be part of another lesson's name, because saves store
    /// all names in one string and search it.
    /// </param>
    /// <param name="Day">The day of the lesson, or 0 if it has no fixed day.</param>
    /// <param name="Menu">
    /// What all guests order during the lesson. In a lesson about a recipe, the dish that is taught.
    /// </param>
    /// <param name="Steps">
    /// The steps of the lesson. In a lesson about a recipe, they are created from <paramref name="Recipe"/> instead.
    /// </param>
    internal sealed record Lesson(
        string Name,
        Kind Kind,
        int Day = 0,
        string[]? Menu = null,
        LessonStep[]? Steps = null,
        RecipeStep[]? Recipe = null
    );

    /// <param name="Spot">The id of the machine.</param>
    /// <param name="Dish">The dish that the machine gives.</param>
    internal sealed record RecipeStep(TutoLevelRecipe.StepId Do, string Spot, string Dish);

    internal sealed record RecipePhases(
        LessonStep TapMachine,
        LessonStep WaitMachine,
        LessonStep GrabMachine,
        LessonStep GrabBuffet,
        LessonStep TapTray
    );

    internal static TutorialGroupDict Read()
    {
        var files = Content.ReadAll<LessonTable>("lessons").ToList();
        var recipeSteps = files.Select(static file => file.RecipeSteps).OfType<RecipePhases>().Single();
        var groups = files.ConvertAll(file => new TutorialGroup(
            file.Stage,
            Array.ConvertAll(file.Lessons, lesson => Make(lesson, file.Stage, recipeSteps))
        ));
        return new(
            groups.FindAll(static group => group.stage_id != StageId.None),
            groups.Find(static group => group.stage_id == StageId.None)
        );
    }

    static TutorialManager.TutooDTO Make(Lesson lesson, StageId stage, RecipePhases recipeSteps)
    {
        // The kitchens of the food truck are generated at random, so the places of the machines aren't known here.
        var places = stage == StageId.FTR ? null : CafeTable.Of(stage)?.Places ?? [];
        return new(lesson.Day, lesson.Name, root => Build(root, lesson, places, recipeSteps), lesson.Menu ?? []);
    }

    static void Build(SceneObject root, Lesson lesson, CafeTable.Place[]? places, RecipePhases recipeSteps)
    {
        root.Add<TutoLevel>(
            lesson.Kind switch
            {
                Kind.GameIntro => new TutoLevelGameIntro(),
                Kind.FastDay => new TutoLevelFastDay(),
                Kind.Empowered => new TutoLevelEmpowered(),
                _ => Recipe(lesson, places, recipeSteps),
            }
        );
        foreach (var (order, step) in (lesson.Steps ?? []).Index())
            root.AddChild($"step{order}", step.Build).GetRequired<TutoElement>().order = order;
    }

    static TutoLevelRecipe Recipe(Lesson lesson, CafeTable.Place[]? places, RecipePhases phases) =>
        new()
        {
            RecipeId = lesson.Menu is [var dish, ..]
                ? dish
                : throw new InvalidDataException($"lessons: '{lesson.Name}' does not say which dish it teaches."),
            steps =
            [
                .. (lesson.Recipe ?? []).Select(step => new TutoLevelRecipe.StepDTO(
                    step.Do,
                    step.Spot,
                    step.Dish,
                    PlaceOf(step.Spot, lesson, places)
                )),
            ],
            fab_element_tap_machine = phases.TapMachine.Build,
            fab_element_wait_machine = phases.WaitMachine.Build,
            fab_element_grab_machine = phases.GrabMachine.Build,
            fab_element_grab_buffet = phases.GrabBuffet.Build,
            fab_element_tap_tray = phases.TapTray.Build,
        };

    static string PlaceOf(string spot, Lesson lesson, CafeTable.Place[]? places) =>
        places is null
            ? ""
            : Array.Find(places, place => place.Spot == spot)?.Name
                ?? throw new InvalidDataException(
                    $"lessons: '{lesson.Name}' uses the machine '{spot}', which has no place in its cafe."
                );
}
