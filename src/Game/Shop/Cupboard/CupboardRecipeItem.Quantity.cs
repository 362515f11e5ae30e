namespace Kettlorum.Game.Shop;

/// <remarks>
/// This file lets the player choose how many portions to cook, in steps of five, as long as there are enough spices.
/// </remarks>
public sealed partial class CupboardRecipeItem
{
    const int Steps = 5;

    int free_quant_to_cook;
    int prev_upgrade_price;

    /// <summary>
    /// How many times the quantity couldn't be changed while the player was holding the button down. Only the first
    /// time, an error sound is played.
    /// </summary>
    int errorCount;

    /// <summary>
    /// True the first time that the quantity can't be changed. Each reading of this property is counted, even in a
    /// debugger.
    /// </summary>
    bool canErrorSound => errorCount++ == 0;

    protected override void Step()
    {
        if (!Pointer.IsDown)
            errorCount = 0;
    }

    /// <param name="click">If true, a sound is played, because the player has pressed the button.</param>
    public void AddQuantToCook(bool click)
    {
        var more = Math.Clamp((free_quant_to_cook / Steps + 1) * Steps, 0, MostPortions);
        SetPortions(more, isPossible: more > free_quant_to_cook, click);
    }

    public void SubtractQuantToCook(bool click) =>
        SetPortions(
            (free_quant_to_cook + Steps - 1) / Steps * Steps - Steps,
            isPossible: free_quant_to_cook > 0,
            click
        );

    public void AddQuantIfZero()
    {
        if (free_quant_to_cook == 0)
            AddQuantToCook(click: false);
    }

    public void ClampRequest()
    {
        free_quant_to_cook = Math.Clamp(free_quant_to_cook, 0, MostPortions);
        Refresh(punchStock: false);
    }

    int MostPortions => Math.Max(0, Recipe.GetMaxCookStock());

    void SetPortions(int portions, bool isPossible, bool click)
    {
        if (isPossible)
        {
            free_quant_to_cook = portions;
            RefreshStatus();
            if (click)
                SoundManager.instance.PlayFx("ui-click");
        }
        else if (click && canErrorSound)
            SoundManager.instance.PlayFx("order-wrong");
    }

    void ShowRequest()
    {
        free_quant_to_cook_txt.Text = Numbers.Format(free_quant_to_cook);
        ShowPrice(free_upgrade_price_txt, (int)(Recipe.CookPrice.value * free_quant_to_cook), ref prev_upgrade_price);
        btn_free_upgrade.GetRequired<Button>().Interactable = btn_free_upgrade_free.GetRequired<Button>().Interactable =
            free_quant_to_cook > 0;
    }
}
