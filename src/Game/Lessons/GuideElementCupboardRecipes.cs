using static Kettlorum.Game.Economy.EmpowerManager;

namespace Kettlorum.Game.Lessons;

/// <summary>The chain comes off the cupboard, and the player cooks his first dish ahead: on the house, with spices from grandpa.</summary>
public sealed class GuideElementCupboardRecipes : GuideElement
{
    const int Button = 0;
    const int Recipe = 1;
    const int Stove = 2;
    const int GiftOfEach = 5;
    const float ReadingSeconds = .8f;

    Button btn_guide_cupboard = null!;

    /// <summary>Null until the cupboard has answered.</summary>
    bool? popup_loaded;

    /// <summary>Held still while the hand points at a button in it.</summary>
    ScrollView? list;

    private protected override int LastTap => 1;

    protected override void Created()
    {
        base.Created();
        btn_guide_cupboard = ButtonOver(Button, OnClick);
        btn_guide_cupboard.Interactable = false;
        PopupManager.instance.LoadPopup(PopupId.Cupboard, isThere => popup_loaded = isThere);
    }

    protected override void Destroyed()
    {
        EmpowerDTO.onCook -= OnCook;
        list?.Interactable = true;
    }

    internal override void BreakOff() => ButtonCupboard.instance?.Unlock();

    internal override void Give()
    {
        if (FirstDish is not { } dish)
            return;
        foreach (var need in dish.ingredients)
            need.ing_dto.AddStock(GiftOfEach);
    }

    /// <summary>The dish that stands on top once the player has these spices.</summary>
    static EmpowerDTO? FirstDish =>
        ProductManager
            .instance.GetItems(LevelManager.instance.Stage)
            .Where(static dish => dish.GetLevel() > 0 && dish.empower?.IsValid() == true)
            .Select(static dish => dish.empower!)
            .FirstOrDefault(static dish => dish.GetStatus() == EmpowerStatusDTO.CookStatus.Free);

    public override void Show() => Teach(UnlockSteps());

    IEnumerator<object?> UnlockSteps()
    {
        o_holes[Button].Show(Pop, PopSeconds);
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
        Teach(CookingSteps());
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
        // Without anything to cook there is nothing to teach.
        if (cupboard.window.GetCategory("Recipes") is not CupboardRecipes recipes || !Offer(recipes))
            yield break;

        parent.ChangeText("cp_tuto_2", AdminFace.Expression.INFO_TALKING);
        yield return Wait.Seconds(ReadingSeconds);
        parent.ShowSkipButton();
        yield return UntilStep(1);
        parent.ChangeText("cp_tuto_3", AdminFace.Expression.MAGNIFIER);
        parent.FadeLacas(1, .3f);
        o_holes[Recipe].Show(Pop, PopSeconds);
        yield return Wait.Seconds(ReadingSeconds);
        parent.ShowSkipButton();
        yield return UntilStep(2);
        o_holes[Recipe].Hide(Pop, PopSeconds);
        yield return Wait.Seconds(PopSeconds);
        parent.ChangeText("cp_tuto_4", AdminFace.Expression.INFO_THUMBS_UP);
        o_holes[Stove].Show(Pop, PopSeconds);
        yield return Wait.Seconds(ReadingSeconds);
        list = recipes.scrollRect;
        list.Interactable = false;
        EmpowerDTO.onCook += OnCook;
        Offer(Stove);
        yield return UntilStep(3);
        End();
    }

    /// <summary>The first dish costs nothing. False when there is none.</summary>
    static bool Offer(CupboardRecipes recipes)
    {
        if (FirstOf(recipes) is not { } dish)
            return false;
        dish.Refresh(punchStock: false);
        dish.AddQuantIfZero();
        dish.SetFree(true);
        return true;
    }

    /// <summary>The first dish that is not on the stove already.</summary>
    internal static CupboardRecipeItem? FirstOf(CupboardRecipes? recipes) =>
        recipes?.items.Find(static dish => dish.Recipe.GetStatus() == EmpowerStatusDTO.CookStatus.Free);

    void OnCook(string product)
    {
        EmpowerDTO.onCook -= OnCook;
        step++;
    }
}
