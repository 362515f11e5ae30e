using static Kettlorum.Game.Stages.LevelManager.StageDTO;

namespace Kettlorum.Game.Maps;

/// <remarks>Adds what happens when the player presses the cafe itself.</remarks>
public sealed partial class StageButton
{
    /// <summary>Seconds for which a message, such as the cafe's name, is visible.</summary>
    const float ViewTime_ShowName = 3;

    /// <summary>Seconds for which a closed cafe shows its name and some of its dishes.</summary>
    const float ViewTime_ShowFront = 5;

    const int DishesOnCard = 5;

    /// <summary>
    /// True if a press must be ignored, because the cafe is changing its state or because the press ended a drag.
    /// </summary>
    bool IsBusy => is_tweening || Screen.MapWorld.IsDrag();

    bool IsOverClear() => !IsBusy && !GuideManager.instance.is_show;

    /// <summary>
    /// Enters an open cafe, or opens one whose construction has finished. A closed cafe is offered for sale if the
    /// player can afford it. Otherwise, its name and some of its dishes appear.
    /// </summary>
    public void SelectStage()
    {
        // The second click of a double click may have been meant for a popup in front of the cafe.
        if (!Pointer.IsDoubleClick)
            Select(asksForDay: false);
    }

    /// <summary>
    /// Called by the green button, which only the cafe to continue with has. Enters the cafe and opens the popup that
    /// describes its next day.
    /// </summary>
    internal void EnterNextDay() => Select(asksForDay: !stage.IsWon);

    void Select(bool asksForDay)
    {
        if (!IsOverClear())
            return;
        switch (status)
        {
            case StageStatus.Closed when CanBePaid:
                Pieces.Click();
                if (IsForStars(out _))
                    OnClickStars();
                else
                    OnClick();
                break;
            case StageStatus.Closed:
                Pieces.Click();
                ui_stage_button.ShowFront(ViewTime_ShowFront, $"{stage.GetNameLocalized()}", DishPictures());
                break;
            case not StageStatus.Closed when MissingPackage is not null:
                OnClickDLC();
                break;
            case StageStatus.Open or StageStatus.Refurbising when !HasKitchen:
                ui_stage_button.ShowMessage(0, ViewTime_ShowName, new("cafe_opens_later"));
                break;
            case StageStatus.Open or StageStatus.Refurbising:
                stage.WatchVistoNewSeason();
                Screen.MapWorld.SelectStage(stage_id, asksForDay);
                break;
            case StageStatus.Opening:
                stage.Open();
                Screen.OpenedStage = stage_id;
                UpdateTime();
                break;
            case StageStatus.Refurbished:
                if (GetBeautyData() is { } next)
                    SpotManager.instance.Upgrade(next.id, stage_id);
                stage.UpdateBeauty();
                stage.Reopen();
                UpdateTime();
                break;
        }
    }

    /// <summary>
    /// Returns pictures of some of the cafe's dishes, spread evenly over its menu. They're only loaded when they're
    /// needed.
    /// </summary>
    IEnumerable<Picture> DishPictures()
    {
        var dishes = ProductManager
            .instance.GetItems(stage_id)
            .Where(static dish => dish.levels[^1].price > 0)
            .ToArray();
        return dishes.Length == 0
            ? []
            : Enumerable
                .Range(0, DishesOnCard)
                .Select(i => CafeResources.PictureOf(dishes[i * (dishes.Length - 1) / (DishesOnCard - 1)]));
    }

    /// <summary>Returns the next level of the cafe's decoration, or null after the last.</summary>
    public SpotLevelDTO? GetBeautyData() => SpotManager.instance.GetItem(stage.beauty_id)?.GetNextLevelData(stage_id);
}
