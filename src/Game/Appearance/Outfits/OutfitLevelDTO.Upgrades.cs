namespace Kettlorum.Game.Appearance;

/// <summary>
/// Adds the upgrade methods that the shop expects. They do nothing, because clothes can't be upgraded.
/// </summary>
public sealed partial class OutfitLevelDTO
{
    const int Unaffordable = 99999;

    public void UpgradeSkill(int index) { }

    public int GetUpgradeSkill(int index) => 0;

    public bool GetUpgradeSkill(int index, out int upgrade_skill)
    {
        upgrade_skill = 0;
        return true;
    }

    public CurrencySTO GetUpgradePrice(int index) => new(CurrencyId.Gems, Unaffordable);
}
