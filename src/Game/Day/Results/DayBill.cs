namespace Kettlorum.Game.Day;

/// <summary>Where a day's money came from, line by line. The lines add up to the day's money.</summary>
static class DayBill
{
    const float TextWidth = 300;

    /// <summary>Nobody tips a cook who has never learned to ask for it. Who could not pay for the lesson yet need not hear of it every evening.</summary>
    static bool MayLearnToBeTipped =>
        GameConfig.ThresholdCanOpenSkillShop()
        && SkillManager.instance.GetItem("Negotiation") is { } talking
        && talking.GetLevel() == 0
        && talking.GetLevelData(1) is { } lesson
        && BalanceManager.instance.CanAffordCurrency(CurrencyId.Coins, lesson.cost_coins)
        && BalanceManager.instance.CanAffordCurrency(CurrencyId.Gems, lesson.cost_gems);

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
                    tips == 0 && MayLearnToBeTipped
                        ? new Words("day_tips_how", ("[0]", "skill_negotiation"))
                        : "day_tips",
                    tips
                );
                Line("lightning", "day_combos", combos);
                // Couches and attractions count in their statistics what they take after the day's end, but nobody is paid for it.
                // Only cafes that have such things speak of them.
                if (player.MoneyGame - sales - tips - combos is > 0 and var extras)
                    Line("ticket", "day_extras", extras);

                void Line(string icon, Words text, int coins)
                {
                    lines.Item(icon, text, $"{coins:N0}").Keep(out Label label);
                    label.Fit(TextWidth);
                }
            },
            spacing: 10
        );
    }
}
