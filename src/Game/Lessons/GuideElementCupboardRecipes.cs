using static Kettlorum.Game.Economy.EmpowerManager;

namespace Kettlorum.Game.Lessons;

/// <summary>
/// Unlocks the cupboard, where dishes are cooked in advance, and lets the player cook the first one. The dish is free,
/// and the player gets the spices for it.
/// </summary>
public sealed class GuideElementCupboardRecipes : GuideElement
{
    const int Button = 0;
    const int Recipe = 1;
    const int Stove = 2;
    const int GiftOfEach = 5;
    const float ReadingSeconds = .8f;

    Button btn_guide_cupboard = null!;

    /// <summary>True if the cupboard popup could be loaded. Null until that is known.</summary>
    bool? popup_loaded;

    /// <summary>The list of recipes. It can't be scrolled while the hand points at a button in it.</summary>
    ScrollView? list;

    private protected override int LastTap => 1;

    protected override void Created()
    {
        base.Created();
        btn_guide_cupboard = ButtonOver(Button, OnClick);
        btn_guide_cupboard.Interactable = false;
        PopupManager.instance.LoadPopup(PopupId.Cupboard, isLoaded => popup_loaded = isLoaded);
    }

    protected override void Destroyed()
    {
        EmpowerDTO.onCook -= OnCook;
        list?.Interactable = true;
    }

    internal override void BreakOff() => ButtonCupboard.instance?.Unlock();

    internal override void GrantPresents()
    {
        if (FirstDish is not { } dish)
            return;
        foreach (var ingredient in dish.ingredients)
            ingredient.ing_dto.AddStock(GiftOfEach);
    }

    /// <summary>The dish that will be at the top of the list once the player has the spices for it.</summary>
    static EmpowerDTO? FirstDish =>
        ProductManager
            .instance.GetItems(LevelManager.instance.Stage)
            .Where(static dish => dish.GetLevel() > 0 && dish.empower?.IsValid() == true)
            .Select(static dish => dish.empower!)
            .FirstOrDefault(static dish => dish.GetStatus() == EmpowerStatusDTO.CookStatus.Free);

    public override void Show() => RunSteps(UnlockSteps());

    IEnumerator<object?> UnlockSteps()
    {
        o_holes[Button].Show(HoleStartScale, PopSeconds);
        yield return Wait.Seconds(PopSeconds);
        ButtonCupboard.instance?.Unlock();
        yield return Wait.Seconds(2);
        parent.ChangeText("cp_tuto_1", AdminFace.Expression.INFO_TALKING);
        yield return Wait.Seconds(ReadingSeconds);
        yield return Wait.Until(() => popup_loaded is not null);
        if (popup_loaded == false)
            yield break;
        btn_guide_cupboard.Interactable = true;
        Offer(Button);
    }

    public void OnClick()
    {
        btn_guide_cupboard.Interactable = false;
        Hide();
        RunSteps(CookingSteps());
    }

    IEnumerator<object?> CookingSteps()
    {
        parent.ShowFakeLaca();
        parent.FadeLacas(0, .3f);
        yield return Wait.Seconds(PopSeconds);
        if (PopupManager.instance.ShowPopup(PopupId.Cupboard)?.Get<PopupCupboard>() is not { } cupboard)
            yield break;
        yield return null;
        cupboard.window.OnTabClick("Recipes");
        // If there's nothing to cook, there's nothing to teach.
        if (cupboard.window.GetCategory("Recipes") is not CupboardRecipes recipes || !MakeFirstDishFree(recipes))
            yield break;

        parent.ChangeText("cp_tuto_2", AdminFace.Expression.INFO_TALKING);
        yield return Wait.Seconds(ReadingSeconds);
        parent.ShowSkipButton();
        yield return UntilStep(1);
        parent.ChangeText("cp_tuto_3", AdminFace.Expression.MAGNIFIER);
        parent.FadeLacas(1, .3f);
        o_holes[Recipe].Show(HoleStartScale, PopSeconds);
        yield return Wait.Seconds(ReadingSeconds);
        parent.ShowSkipButton();
        yield return UntilStep(2);
        o_holes[Recipe].Hide(HoleStartScale, PopSeconds);
        yield return Wait.Seconds(PopSeconds);
        parent.ChangeText("cp_tuto_4", AdminFace.Expression.INFO_THUMBS_UP);
        o_holes[Stove].Show(HoleStartScale, PopSeconds);
        yield return Wait.Seconds(ReadingSeconds);
        list = recipes.scrollRect;
        list.Interactable = false;
        EmpowerDTO.onCook += OnCook;
        Offer(Stove);
        yield return UntilStep(3);
        End();
    }

    /// <summary>Makes the first dish free. Returns false if there is none.</summary>
    static bool MakeFirstDishFree(CupboardRecipes recipes)
    {
        if (FirstOf(recipes) is not { } dish)
            return false;
        dish.Refresh(punchStock: false);
        dish.AddQuantIfZero();
        dish.SetFree(true);
        return true;
    }

    /// <summary>The first dish in the list that isn't being cooked already.</summary>
    internal static CupboardRecipeItem? FirstOf(CupboardRecipes? recipes) =>
        recipes?.items.Find(static dish => dish.Recipe.GetStatus() == EmpowerStatusDTO.CookStatus.Free);

    void OnCook(string product)
    {
        EmpowerDTO.onCook -= OnCook;
        step++;
    }
}
