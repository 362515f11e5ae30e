namespace Kettlorum.Game.Shop;

/// <summary>
/// The levels of a skill as a row of lights: first those that the player has bought, then those that a boost or the VIP
/// pass adds.
/// </summary>
public sealed class ShopSkillItemBar(float width) : Component
{
    readonly List<ShopSkillItemSlot> slots = [];

    /// <summary>The number of levels that the player has bought.</summary>
    int iLevelBase;

    /// <summary>The level that is being learned, or null.</summary>
    ShopSkillItemSlot? upgradingSlot;

    /// <summary>
    /// Adds the lights. Must be called only once. With a VIP pass, there are also lights for levels that can't be
    /// bought.
    /// </summary>
    /// <param name="levelBase">The level without a boost.</param>
    /// <param name="levelBoosted">The level including a boost.</param>
    /// <param name="levelMax">The highest level that the player can buy.</param>
    /// <param name="isUpgrading">If true, the next level is being learned.</param>
    public void Init(float levelBase, float levelBoosted, float levelMax, bool isUpgrading)
    {
        Object.Add(new RowLayout { FitsWidth = true });
        var count = (int)levelMax + GameConfigVipPass.GetAditionLevelSkills();
        for (var i = 0; i < count; i++)
        {
            var slot = Object.AddChild("slot");
            slots.Add(slot.Add(new ShopSkillItemSlot(slot, width / count)));
        }
        SetLevel(levelBase, levelBoosted, isUpgrading);
    }

    /// <summary>Updates the lights. For the parameters, see <see cref="Init"/>.</summary>
    public void SetLevel(float levelBase, float levelBoosted, bool isUpgrading)
    {
        iLevelBase = Math.Min((int)levelBase, slots.Count);
        var boosted = Math.Max(iLevelBase, Math.Min((int)levelBoosted, slots.Count));
        var withPass = Math.Min(boosted + GameConfigVipPass.GetAditionLevelSkills(), slots.Count);
        for (var i = 0; i < slots.Count; i++)
        {
            if (i < iLevelBase)
                slots[i].SetYellow();
            else if (i < boosted)
                slots[i].SetGreen();
            else if (i < withPass)
                slots[i].SetVipPass();
            else
                slots[i].SetGray();
        }
        upgradingSlot = isUpgrading ? slots[iLevelBase] : null;
        upgradingSlot?.UpgradeBlink();
    }

    /// <summary>Shows how much of the next level has been learned, from 0 to 1.</summary>
    public void SetUpgradingFill(float progress) => upgradingSlot?.YellowProgress(progress);

    /// <summary>Lights up the levels that a boost adds, one after another.</summary>
    public void Boost(float levelBoosted, float dur, float delay)
    {
        for (var i = iLevelBase; i < Math.Min((int)levelBoosted, slots.Count); i++)
            slots[i].SetGreenDelayed((i - iLevelBase) * dur + delay);
    }

    /// <summary>Makes all lights blink except the last one.</summary>
    public void Blink() => slots.SkipLast(1).ToList().ForEach(static slot => slot.Blink());
}
