namespace Kettlorum.Game.Maps;

/// <summary>
/// The days of a cafe along a road, with twenty days on each page, and the number of stars that the player has won
/// there.
/// </summary>
public sealed partial class LevelMapContent : OnePerScene<LevelMapContent>
{
    public StageId stageId { get; private set; }

    /// <summary>
    /// The buttons of all days, by the day's number. Days are counted from 1, so the first entry is null.
    /// </summary>
    readonly List<LevelButton?> levelButtons = [null];

    /// <summary>True while new stars from the last played day are still flying to the star count.</summary>
    internal bool HasNewStars { get; set; }

    /// <summary>The object that stars fly to.</summary>
    public SceneObject star_bars { get; private set; } = null!;

    SceneObject cont_page = null!;
    SceneObject title = null!;

    LevelManager.StageDTO Cafe =>
        LevelManager.instance.GetStage(stageId)
        ?? throw new InvalidOperationException(
            $"Can't show the days of cafe '{stageId}', because stages.json doesn't list it."
        );

    /// <summary>The last day before the fame road.</summary>
    internal int LastLevel => Cafe.LastDay;

    public LevelMapContent Init(StageId stageId)
    {
        this.stageId = stageId;
        return this;
    }

    protected override void Started()
    {
        cont_page = Object.AddChild("pages");
        cont_page.SiblingIndex = 0;
        BuildDays();
        BuildSigns();
        LevelButton.last_lvl = -1;
        MakeFamePage();
        // The road continues before the first page and after the last one, because a wide window shows more than a
        // page.
        DrawRoad(-1);
        if (!show_fame)
            DrawRoad(c_pages);
        ChooseFirstPage();
        UpdatePage(animated: false);
    }

    /// <summary>Adds a button for each day, and a new page for every twenty days.</summary>
    void BuildDays()
    {
        SceneObject? page = null;
        for (var level = 1; level <= LastLevel; level++)
        {
            if (page is null || LevelRoad.PageOf(level) == c_pages)
                page = AddPage();
            var button = page.AddChild($"level_button [{level}]").Add(new LevelButton());
            button.Object.Position = LevelRoad.PlaceOf(level);
            button.SetLevel(GetSpecialLevel(level), IsLocked(level), level);
            // A rule that applies on every day of the cafe is only shown on the next day to play.
            if (
                (SpecialRule.Of(Cafe.GetLevel(level)) ?? (level == CurrentLevel ? SpecialRule.Of(stageId) : null)) is
                { } rule
            )
                button.ShowSpecialRule(rule);
            var stars = Cafe.GetStarsAtLevel(level);
            var wasPlayed = level == LevelButton.last_lvl;
            button.SetStars(stars, animated: wasPlayed);
            HasNewStars |= wasPlayed && LevelButton.last_stars < stars;
            levelButtons.Add(button);
        }
    }

    SceneObject AddPage()
    {
        DrawRoad(c_pages);
        var page = cont_page.AddChild($"page {c_pages}");
        page.X = c_pages * LevelRoad.PageWidth;
        c_pages++;
        return page;
    }

    void DrawRoad(int page)
    {
        var road = cont_page.AddChild("road");
        road.Add(new Sprite(LevelRoad.Art(page), new() { Colours = CafeTable.Of(stageId)?.Road ?? "" }));
        road.X = page * LevelRoad.PageWidth;
        road.Scale = LevelRoad.Overlap;
    }

    bool IsLocked(int level) => level > CurrentLevel || !Cafe.IsSeasonAdquired;

    /// <summary>The button of the next day to play, or null if all days are won.</summary>
    internal SceneObject? NextDayButton => show_fame ? null : levelButtons[CurrentLevel]?.Object.Find("day-done");

    int CurrentLevel => Math.Min(Cafe.DayBest, LastLevel);

    /// <summary>Returns which special kind of day this is, or <see cref="LevelButton.SpecialLevel.None"/>.</summary>
    LevelButton.SpecialLevel GetSpecialLevel(int level)
    {
        var day = Cafe.level_data.levels[level];
        if (Cafe.HasBonus(level))
            return LevelButton.SpecialLevel.Bonus;
        if (day.game_mode == GameModeId.Fast)
            return LevelButton.SpecialLevel.Fast;
        if (day.gift_spot == "MacNone")
            return LevelButton.SpecialLevel.None;
        return SpotManager.instance.GetItem(day.gift_spot)?.GetLevel(stageId) == 0
            ? LevelButton.SpecialLevel.Gift
            : LevelButton.SpecialLevel.None;
    }
}
