namespace Kettlorum.Game.Lessons;

/// <summary>Lets the player upgrade a machine for the first time, and pays for it.</summary>
public sealed class GuideElementShopUpgrade : GuideElement
{
    internal override void GrantPresents()
    {
        if (
            SpotManager.instance.GetItem(GameConfig.TUTO_FIRST_MACHINE)?.GetNextLevelData(GameConfig.TUTO_FIRST_STAGE)
            is not { } next
        )
            return;
        Pay(CurrencyId.Coins, next.GetCostCoins(GameConfig.TUTO_FIRST_STAGE));
        Pay(CurrencyId.Gems, next.GetCostGems(GameConfig.TUTO_FIRST_STAGE));
    }

    internal static void Pay(CurrencyId currency, float sum)
    {
        if (sum > 0)
            BalanceManager.instance.AddCurrency(currency, sum, TrackingAnalManager.SOURCE_TUTO);
    }
}

/// <summary>Lets the player learn a skill for the first time, and pays for it.</summary>
public sealed class GuideElementShopSkill : GuideElement
{
    internal override void GrantPresents()
    {
        SkillManager.instance.RecalculateCostGems();
        if (SkillManager.instance.GetItem(GameConfig.TUTO_FIRST_SKILL)?.GetNextLevelData() is not { } next)
            return;
        GuideElementShopUpgrade.Pay(CurrencyId.Coins, next.cost_coins);
        GuideElementShopUpgrade.Pay(CurrencyId.Gems, next.cost_gems);
    }
}
