namespace Kettlorum.Game.Day;

/// <summary>
/// Decides whether the day has a lesson, and keeps the level in a special state during it: the clock stands still,
/// guests come one at a time, and only the next object can be used. The lesson itself is a <see cref="TutoLevel"/>, and
/// this class reports to it what happens in the level. The files in content/lessons say which day teaches what. Start
/// here to see how the game is explained to a new player.
/// </summary>
public partial class TutorialManager : OnePerScene<TutorialManager>
{
    /// <summary>True from the moment when a lesson has been chosen until it is over.</summary>
    public bool is_active;

    /// <summary>
    /// If false, there are no lessons, and the only hints are those that are shown even when hints are disabled.
    /// </summary>
    public bool is_help_enabled = true;

    /// <summary>The parent of the lessons and hints. Its coordinates are those of the floor.</summary>
    public SceneObject tuto_cont = null!;

    public TutorialGroupDict dict_tutos = TutorialGroupDict.Game;

    /// <summary>
    /// The lesson that was checked last. While <see cref="is_active"/> is true, this is the lesson of the day.
    /// </summary>
    public TutooDTO? tuto;

    /// <summary>The lesson of the day, or null if there is none.</summary>
    public TutoLevel? tuto_level;

    /// <summary>Raised when the lesson is over and the day continues normally.</summary>
    public event Action? onEndTutorial;

    public bool IsActive => is_active;

    /// <summary>
    /// True if this is the lesson about fast days, the only one in which machines keep their usual speed.
    /// </summary>
    public bool IsFastLevel => tuto_level is TutoLevelFastDay;

    /// <summary>True if the lesson is the very first one, which begins without "ready" and "go".</summary>
    public bool IsGameIntro => tuto_level is TutoLevelGameIntro;

    public bool IsRecipeTuto => tuto_level is TutoLevelRecipe;

    /// <summary>
    /// Returns the name of a machine's object on the floor. Only needed where the places of the machines change.
    /// </summary>
    public virtual string GetSpotPositionFixed(string spot_id) => "";

    /// <summary>Records where a machine stands, for <see cref="GetSpotPositionFixed"/>.</summary>
    public virtual void RegisterSpotPositionFixed(string spot_id, string spot_position) { }

    protected override void Created()
    {
        ChooseTutorial();
        WorldIso.OnStartAfterSpots += StartAfterSpots;
        GenericLogic.onGameRun += OnGameRun;
    }

    protected override void Destroyed()
    {
        WorldIso.OnStartAfterSpots -= StartAfterSpots;
        GenericLogic.onGameRun -= OnGameRun;
        // If the player leaves in the middle of a lesson, these settings would otherwise still apply afterwards,
        // for example in a duel.
        TakeOrder.IS_ENABLED = true;
        TakeOrder.AUTO_TAKE = false;
    }

    void OnGameRun()
    {
        if (!is_active || tuto_level is not { } lesson)
            return;
        HudManager.Current?.DismissMessage();
        lesson.ShowPhase();
        if (lesson.CanShowTutoHub)
            ShowTutoHud();
        if (lesson.IsBot())
            tuto_hud.ShowAbove();
        if (GameConfig.CanAvoidAllTutoRecipe())
            After(SkipAllAfterSeconds, ShowSkipAll);
    }

    /// <summary>Reports an event to the current lesson, which may be waiting for it.</summary>
    public void CheckCondition(string condition)
    {
        if (is_active)
            tuto_level?.CheckCondition(condition);
    }

    public void SkipPhase() => tuto_level?.SkipPhase();

    /// <summary>Skips the whole lesson if it teaches a recipe. Other lessons can't be skipped as a whole.</summary>
    public void SkipAllTuto()
    {
        if (IsRecipeTuto)
            tuto_level?.SkipAllTuto();
    }
}
