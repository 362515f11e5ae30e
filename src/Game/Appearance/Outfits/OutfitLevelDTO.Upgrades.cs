namespace Kettlorum.Game.Appearance;

/// <summary>Clothes cannot be improved. The shop asks all the same.</summary>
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
