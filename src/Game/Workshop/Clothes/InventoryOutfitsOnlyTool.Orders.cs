namespace Kettlorum.Game.Workshop;

/// <remarks>The actions of the tool's buttons.</remarks>
public sealed partial class InventoryOutfitsOnlyTool
{
    public void ShowOutfits(GenreId genre)
    {
        currentGenre = genre;
        if (genre == GenreId.Female && !outfitPairs.Exists(static pair => pair.girlInstantiated))
            InstantiateAll(genre);
        UpdateVisibleOutfits();
    }

    public void OnClickMaleButton()
    {
        ShowOutfits(GenreId.Male);
        genderSwitchToggle?.Set(true);
    }

    public void OnClickFemaleButton()
    {
        ShowOutfits(GenreId.Female);
        genderSwitchToggle?.Set(false);
    }

    public void OnClickGenderSwitch()
    {
        SetResetAnimation();
        if (currentGenre == GenreId.Female)
            OnClickMaleButton();
        else
            OnClickFemaleButton();
    }

    public void OnClickToggleView()
    {
        SetView(currentViewSide == ViewSide.Front ? ViewSide.Back : ViewSide.Front);
        MyLogger.Log($"Vista cambiada a: {currentViewSide}");
    }

    public void SetView(ViewSide side)
    {
        currentViewSide = side;
        UpdateVisibleOutfits();
    }

    public void SetIdleAnimation(int value) =>
        ForEachFigure(figure =>
        {
            figure.Set("isWalk", false);
            figure.Set("idle", value);
            MyLogger.Log($"Animator - Idle set to: {value}");
        });

    public void TriggerWalk() =>
        ForEachFigure(static figure =>
        {
            figure.Set("isWalk", true);
            MyLogger.Log("Animator - Walk triggered");
        });

    public void SetWalkSpeed(float speed) => ForEachFigure(figure => figure.Set("walkSpeed", speed));

    public void DancePos(int pose) => ForEachFigure(figure => figure.Set("victoryPose", pose));

    /// <summary>Makes all characters stand still, and resets their walking speed.</summary>
    public void SetResetAnimation() => ForEachFigure(static figure => figure.Controller = FigureMotions.Controller);

    void ForEachFigure(Action<Animator> action)
    {
        if (anim.Count == 0)
            MyLogger.LogWarning("No hay animadores activos");
        foreach (var figure in anim)
            if (!figure.IsDestroyed)
                action(figure);
    }
}

/// <summary>Shows all characters from the front or from behind. The button for the current side is disabled.</summary>
public sealed class ViewToggleControllerOnlyTool : Component
{
    /// <summary>Only shown while the characters are seen from the front. Null if there is nothing to show.</summary>
    public SceneObject? frontPanel;

    /// <summary>Only shown while the characters are seen from behind. Null if there is nothing to show.</summary>
    public SceneObject? backPanel;

    public Button? btnFrontIndicator;
    public Button? btnBackIndicator;
    public bool isShowingBack;

    protected override void Started() => UpdateIndicators(isShowingBack);

    public void Toggle()
    {
        isShowingBack = !isShowingBack;
        InventoryOutfitsOnlyTool.Current?.SetResetAnimation();
        if (isShowingBack)
            ShowBack();
        else
            ShowFront();
    }

    public void ShowFront() => Show(isBack: false);

    public void ShowBack() => Show(isBack: true);

    void Show(bool isBack)
    {
        frontPanel?.Active = !isBack;
        backPanel?.Active = isBack;
        UpdateIndicators(isBack);
        var side = isBack ? InventoryOutfitsOnlyTool.ViewSide.Back : InventoryOutfitsOnlyTool.ViewSide.Front;
        InventoryOutfitsOnlyTool.Current?.SetView(side);
        MyLogger.Log($"Vista: {side}");
    }

    public void UpdateIndicators(bool canGoToFront)
    {
        btnFrontIndicator?.Interactable = canGoToFront;
        btnBackIndicator?.Interactable = !canGoToFront;
    }
}

/// <summary>Hides the panels to clear the view, and shows them again.</summary>
public sealed class HideUIOnlyTool : Component
{
    public SceneObject? danceContainer;
    public SceneObject? outfitContainer;
    public bool isActive;

    public void HideOrShowUI()
    {
        danceContainer?.Active = isActive;
        outfitContainer?.Active = isActive;
        isActive = !isActive;
    }
}
