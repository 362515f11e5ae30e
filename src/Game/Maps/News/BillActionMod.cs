using System.Text.Json.Serialization;

namespace Kettlorum.Game.Maps;

/// <summary>
/// The base class for what the button of a newspaper article does. In content/news.json, "kind" is the name of one of
/// the classes below. To add a class, add an attribute for it here.
/// </summary>
[JsonPolymorphic(TypeDiscriminatorPropertyName = "kind")]
[JsonDerivedType(typeof(BillActionModGenericPrize), nameof(BillActionModGenericPrize))]
[JsonDerivedType(typeof(BillActionModGroupRework), nameof(BillActionModGroupRework))]
[JsonDerivedType(typeof(BillActionModSaltmere), nameof(BillActionModSaltmere))]
[JsonDerivedType(typeof(BillActionModHeritance), nameof(BillActionModHeritance))]
[JsonDerivedType(typeof(BillActionModRework), nameof(BillActionModRework))]
[JsonDerivedType(typeof(BillActionModSpecialCoffe), nameof(BillActionModSpecialCoffe))]
[JsonDerivedType(typeof(BillActionModRTF), nameof(BillActionModRTF))]
[JsonDerivedType(typeof(BillActionModURL), nameof(BillActionModURL))]
[JsonDerivedType(typeof(BillActionModVal26), nameof(BillActionModVal26))]
[JsonDerivedType(typeof(SpawnPopUp), nameof(SpawnPopUp))]
public abstract class BillActionMod
{
    /// <summary>The id of the text on the button.</summary>
    public string loc_button = "";

    /// <summary>The id of the text that explains why the button can't be used now.</summary>
    public string loc_tooltip_cantclick = "";

    /// <summary>The value to fill into the text of <see cref="loc_tooltip_cantclick"/>.</summary>
    public virtual string Missing => "";

    public virtual bool HasButton(BillboardManager.BillData bill) => true;

    public abstract bool CanClick(BillboardManager.BillData bill);
    public abstract void OnClick(BillboardManager.BillData bill);

    /// <summary>
    /// True unless the player is on the map of the lighthouse, because the cafes of the other maps can't be shown
    /// there.
    /// </summary>
    private protected static bool IsOnNormalMap => WorldScrollRect.Current is { Current_World: not 1 };

    private protected static int BestDay(StageId stage) => LevelManager.instance.GetStage(stage)?.DayBest ?? 0;

    /// <summary>
    /// Starts a guide that shows the way to another map. It appears as soon as the newspaper has closed.
    /// </summary>
    private protected static void ShowGuide(GuideManager.GuideId guide)
    {
        GuideManager.instance.ShowGuide(guide);
        GuideManager.instance.ShowGuideDelayed(.3f);
    }

    /// <summary>Closes the newspaper and all popups below it.</summary>
    internal static void CloseBoard() =>
        PopupManager.instance.GetShowPopup<PopupBillboard>()?.OnClick(PopupBillboard.ButtonBillAction);
}

/// <summary>
/// Gives the player the prize that's attached to the article. The newspaper builds no button for this action, so code
/// that attaches a prize has to build it.
/// </summary>
public sealed class BillActionModGenericPrize : BillActionMod
{
    public override bool HasButton(BillboardManager.BillData bill) => false;

    public override bool CanClick(BillboardManager.BillData bill) => bill.Can_Use_Button;

    public override void OnClick(BillboardManager.BillData bill) => bill.ClaimPrize();
}

/// <summary>Enters the first open cafe of a list.</summary>
public sealed class BillActionModGroupRework : BillActionMod
{
    public StageId[] stage_targets = [];

    public override bool HasButton(BillboardManager.BillData bill) => IsOnNormalMap;

    public override bool CanClick(BillboardManager.BillData bill) => Open != StageId.None;

    StageId Open =>
        Array.Find(
            stage_targets,
            static stage => LevelManager.instance.GetStage(stage)?.GetStatus == LevelManager.StageDTO.StageStatus.Open
        );

    public override void OnClick(BillboardManager.BillData bill)
    {
        ScreenStageMap.Current?.MapWorld.SelectStage(Open);
        CloseBoard();
    }
}

/// <summary>Starts a guide that shows the way to the lighthouse.</summary>
public sealed class BillActionModSaltmere : BillActionMod
{
    const int MaxStarsWithoutFerry = 1599;

    static int Stars => LevelManager.instance.GetCurrentStars(include_rtf: true, include_beauty: true);

    public override string Missing => Numbers.Format(Stars);

    public override bool HasButton(BillboardManager.BillData bill) =>
        IsOnNormalMap && Scenes.IsDefined("StageSaltmereMap");

    public override bool CanClick(BillboardManager.BillData bill) => Stars > MaxStarsWithoutFerry;

    public override void OnClick(BillboardManager.BillData bill)
    {
        ShowGuide(GuideManager.GuideId.Saltmere_Short);
        CloseBoard();
    }
}

/// <summary>
/// Leads to the map of the "long table" event. Before the first visit, a guide shows the way there instead.
/// </summary>
public sealed class BillActionModHeritance : BillActionMod
{
    public override bool HasButton(BillboardManager.BillData bill) =>
        ScreenStageLoader.MAP_STAGE_SELECTION == ScreenStageLoader.MAP_STAGE.NORMAL
        && Scenes.IsDefined("StageHeritageDayMap")
        && TimerEventManager.instance.IsActive(TimerEvent.HERITANCE25);

    public override bool CanClick(BillboardManager.BillData bill) => Unlocks.LongTable.IsOpen;

    public override void OnClick(BillboardManager.BillData bill)
    {
        if (GuideManager.instance.CanGuide(GuideManager.GuideId.HeritageMap))
            ShowGuide(GuideManager.GuideId.HeritageMap);
        else
            UiStageMapSwapper.GoToMap(ScreenStageLoader.MAP_STAGE.HERITAGE);
        CloseBoard();
    }
}

/// <summary>Enters a cafe, or points at it if it's closed.</summary>
public class BillActionModRework : BillActionMod
{
    public StageId stage_target;

    public override bool HasButton(BillboardManager.BillData bill) => IsOnNormalMap;

    public override bool CanClick(BillboardManager.BillData bill) => true;

    public override void OnClick(BillboardManager.BillData bill)
    {
        if (ScreenStageMap.Current?.MapWorld is { } map)
        {
            if (LevelManager.instance.GetStage(stage_target)?.GetStatus == LevelManager.StageDTO.StageStatus.Open)
                map.SelectStage(stage_target);
            else
                map.ShowRestaurant(
                    stage_target,
                    () =>
                        map
                            .stage_scroll.FindRestaurant(stage_target)
                            ?.Object.GetInChildren<UiStageButton>()
                            ?.ActiveShopHand(true)
                );
        }
        CloseBoard();
    }
}

/// <inheritdoc/>
public sealed class BillActionModSpecialCoffe : BillActionModRework;

/// <summary>Enters the Japanese cafe, which was the first to have a fame road.</summary>
public sealed class BillActionModRTF : BillActionMod
{
    public override bool HasButton(BillboardManager.BillData bill) => IsOnNormalMap;

    public override bool CanClick(BillboardManager.BillData bill) =>
        BestDay(StageId.Japan) >= GameConfig.RTF_LEVEL_OFFSET;

    public override void OnClick(BillboardManager.BillData bill)
    {
        ScreenStageMap.Current?.MapWorld.SelectStage(StageId.Japan);
        CloseBoard();
    }
}

/// <summary>Opens a web page in the player's browser. There's no button without a valid address.</summary>
public sealed class BillActionModURL : BillActionMod
{
    public string URL_ANDROID = "";
    public string URL_IOS = "";

    public override bool HasButton(BillboardManager.BillData bill) => NavigationManager.IsLink(URL_ANDROID, out _);

    public override bool CanClick(BillboardManager.BillData bill) => true;

    public override void OnClick(BillboardManager.BillData bill) => NavigationManager.instance.OpenLink(URL_ANDROID);
}

/// <summary>Gives the player the golden key.</summary>
public sealed class BillActionModVal26 : BillActionMod
{
    static Valentine26EventManager Valentine => Valentine26EventManager.instance;

    public override bool HasButton(BillboardManager.BillData bill) =>
        Valentine.IsActiveEvent() && !Valentine.HasReceivedKey;

    public override bool CanClick(BillboardManager.BillData bill) => HasButton(bill) && Unlocks.GoldenKey.IsOpen;

    public override void OnClick(BillboardManager.BillData bill) => Valentine.ClaimPrize();
}

/// <summary>Opens another popup over the newspaper. There's no button if the game doesn't have that popup.</summary>
public sealed class SpawnPopUp : BillActionMod
{
    const float Delay = .5f;

    public PopupId popUpID;

    /// <summary>
    /// New players don't get the button, because the popup's offer would expire before they could use it.
    /// </summary>
    public override bool HasButton(BillboardManager.BillData bill) =>
        GenderManager.instance.HasGender && PopupManager.instance.FindPopup(popUpID) is not null;

    public override bool CanClick(BillboardManager.BillData bill) => true;

    public override void OnClick(BillboardManager.BillData bill) => InstancePopUp();

    public void InstancePopUp()
    {
        LoadingManager.instance.ShowLoading();
        LoadingManager.instance.AfterReal(
            Delay,
            () =>
            {
                LoadingManager.instance.HideLoading();
                PopupManager.instance.ShowPopup(popUpID);
            }
        );
    }
}
