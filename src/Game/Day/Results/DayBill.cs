namespace Kettlorum.Game.Day;

/// <summary>Shows where the money of the day came from. The lines add up to the total.</summary>
static class DayBill
{
    const float TextWidth = 300;

    /// <summary>
    /// True if the cook gets no tips because the player has never learned the skill for them, but can afford it now.
    /// Players who can't afford it aren't reminded of it every day.
    /// </summary>
    static bool ShouldSuggestTipSkill =>
        GameConfig.ThresholdCanOpenSkillShop()
        && SkillManager.instance.GetItem("Negotiation") is { } negotiation
        && negotiation.GetLevel() == 0
        && negotiation.GetLevelData(1) is { } firstLevel
        && BalanceManager.instance.CanAffordCurrency(CurrencyId.Coins, firstLevel.cost_coins)
        && BalanceManager.instance.CanAffordCurrency(CurrencyId.Gems, firstLevel.cost_gems);

    internal static Box Bill(this Box box, OmniPlayer player)
    {
        var guests = new Words("brief_guests", ("[0]", $"{player.GetStat("cust_attended")}"));
        return box.Column(
            lines =>
            {
                var sales = player.GetStat("coin_sale");
                var tips = player.GetStat("coin_tip");
                var combos = player.GetStat("coin_combo");
                Line("customer", guests, sales);
                Line(
                    "heart",
                    tips == 0 && ShouldSuggestTipSkill
                        ? new Words("day_tips_how", ("[0]", "skill_negotiation"))
                        : "day_tips",
                    tips
                );
                Line("lightning", "day_combos", combos);
                // Money from couches and attractions. It's calculated from the total, because their statistics include
                // money from after the end of the day, which isn't paid. If it's 0, the line is left out, because not
                // every cafe has couches or attractions.
                if (player.MoneyGame - sales - tips - combos is > 0 and var extras)
                    Line("ticket", "day_extras", extras);

                void Line(string icon, Words text, int coins)
                {
                    lines.Item(icon, text, $"{coins:N0}").Get(out Label label);
                    label.Fit(TextWidth);
                }
            },
            spacing: 10
        );
    }
}
