namespace Kettlorum.Game;

/// <remarks>An open cafe has a name, stars and a chest. The one to go on with has the green button.</remarks>
public sealed partial class UiStageButton
{
    sealed record Opened(string Name, int Stars, int AllStars, int? Day);

    public void UpdateStatusOpen(LevelManager.StageDTO stage)
    {
        var isNext = ScreenStageMap.instance.NextStage == stage.stage_id;
        var news = new Opened(
            stage.GetTitleLocalized(), stage.GetCurrentStars(include_rtf: true, include_beauty: true), stage.GetTotalStars(include_rtf: true, include_beauty: true),
            isNext ? Math.Min(stage.DayBest, stage.LastDay) : null);
        Show(news, box =>
        {
            var (first, second) = Rows;
            box.Plate($"{news.Name}").At(0, first);
            var stars = $"{news.Stars}/{news.AllStars}";
            if (news.Day is { } day) WriteNext(box, day, stars, second);
            else box.Row(row => row.Picture("star", 26).Display($"{stars}", 20), spacing: 4).At(0, second + 12);
            btn_collect = ChestSign.Build(sign!, stage.stage_id, stage.recollect_id, stage_button.ChestSide);
        });
    }

    /// <summary>The player sees at a glance where he is, and where to go on.</summary>
    void WriteNext(Box box, int day, string stars, float row)
    {
        WriteStars(box, stars);
        box.Picture("pin", 46).Keep(out SceneObject pin).At(0, 92)
            .Next(new("map_day", ("[0]", $"{day}")), stage_button.SelectStage, height: 54).Named("enter").At(0, row);
        pin.MoveYTo(100, .6f).By(Ease.InOutSine).Loop(yoyo: true);
    }

    /// <summary>Beside the cafe.</summary>
    static void WriteStars(Box box, string stars) => box.Picture("star", 40).At(-92, -4).Display($"{stars}", 15).At(-92, -32);

    /// <summary>It is ready, and waits for the player to cut the ribbon.</summary>
    public void UpdateStatusOpening() => ShowReady("map_open");

    public void UpdateStatusRefurbished() => ShowReady("map_reopen");

    void ShowReady(Words text)
    {
        var isNext = ScreenStageMap.instance.NextStage == stage_button.stage_id;
        Show((text, isNext), box =>
        {
            if (isNext) box.Next(text, stage_button.SelectStage, "star", height: 54);
            else box.Button(text, stage_button.SelectStage, icon: "star", height: 54);
            box.Named("open").At(0, FirstRow);
        });
    }
}
