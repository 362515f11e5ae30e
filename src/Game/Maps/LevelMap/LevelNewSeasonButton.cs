using static Kettlorum.Game.Appearance.OutfitManager;

namespace Kettlorum.Game.Maps;

/// <summary>
/// The button that starts the cafe over when it has a new season. Players lose the days that they had won there, but
/// get baskets in exchange, which pay for new days, and clothes if they had won many days.
/// </summary>
public sealed class LevelNewSeasonButton : Component, ButtonBubbleSwitcher.IButtonBubble
{
    const int BasketsForDay = 5;

    SceneObject btn_child = null!;

    static LevelManager.StageDTO Cafe =>
        LevelManager.instance.GetStage()
        ?? throw new InvalidOperationException("Can't start a new season, because the player isn't in a cafe.");

    protected override void Created()
    {
        Object.Box().Next("level_new_season", OnClick, "calendar", height: 66).Named("new-season").Get(out btn_child!);
        Object.Active = CanShow();
    }

    public bool CanShow() => LevelManager.instance.GetStage()?.IsNewCurrentSeason() == true;

    public void OnClick()
    {
        if (!PopupManager.instance.TryClick())
            return;
        if (Cafe.IsEventStage())
            OnConfirmNewSeason();
        else
            PopupManager.instance.ShowPopup(root => root.Add(new PopupConfirmNewSeason()).SetData(OnConfirmNewSeason));
        GuideManager.instance.HideGuide(GuideManager.GuideId.LevelNewSeason);
    }

    /// <summary>
    /// Resets the days and gives the player the prize in the same frame, so that both are saved together. The prize is
    /// shown after the animation of the reset.
    /// </summary>
    void OnConfirmNewSeason()
    {
        var days = Cafe.DayBest;
        var prize = new PopupClaimPrizeDTO();
        PrizeFor(days).AddTo(prize, TrackingAnalManager.SOURCE_FREE, "");
        Cafe.ResetNewSeason();
        prize.Give();
        LoadingManager.instance.ShowFake(this);
        btn_child.Active = false;
        ScreenLevelMap.instance.MapWorld.ResetLevels(days);
        StartRoutine(ShowWhenReset(prize));
    }

    static SeasonGift PrizeFor(int days)
    {
        var rarity = days switch
        {
            <= 20 => RarityId.Green,
            <= 30 => RarityId.Blue,
            _ => RarityId.Purple,
        };
        return new()
        {
            currencies = [new(CurrencyId.Ingredients, days * BasketsForDay)],
            outfits =
                days <= 10
                    ? []
                    :
                    [
                        new(OutfitId.Suits_Boy, OutfitId.Suits_Girl, rarity: rarity),
                        new(OutfitId.Hat_Boy, OutfitId.Hat_Girl, rarity: rarity),
                    ],
        };
    }

    IEnumerator<object?> ShowWhenReset(PopupClaimPrizeDTO prize)
    {
        while (ScreenLevelMap.instance.MapWorld.is_resetting)
            yield return null;
        PopupClaimPrize.CreateSequence(prize);
        LoadingManager.instance.HideFake(this);
    }
}
