namespace Kettlorum.Game;

/// <summary>Where a day's money came from, line by line. The lines add up to the day's money.</summary>
static class DayBill
{
    internal static Box Bill(this Box box, OmniPlayer player)
    {
        var guests = LocalizationManager.instance.GetText("brief_guests", new LocalizationReplaceDTO("[0]", $"{player.GetStat("cust_attended")}"));
        return box.Column(lines =>
        {
            Line("customer", guests, player.GetStat("coin_sale"));
            Line("heart", "day_tips", player.GetStat("coin_tip"));
            Line("lightning", "day_combos", player.GetStat("coin_combo"));
            // Only cafes that have such things speak of them.
            if (player.GetStat("coin_arcade") + player.GetStat("coin_wifi") is > 0 and var extras) Line("ticket", "day_extras", extras);

            void Line(string icon, string text, int coins) => lines.Item(icon, text, $"{coins:N0}");
        }, spacing: 10);
    }
}
