namespace Kettlorum.Game.Shop;

/// <summary>The levels of a skill in a row: first those that were learned, then those that are lent.</summary>
public sealed class ShopSkillItemBar(float width) : Component
{
    readonly List<ShopSkillItemSlot> slots = [];

    /// <summary>Levels that were learned, without what clothes add.</summary>
    int iLevelBase;

    /// <summary>The level that is being learned. Null for none.</summary>
    ShopSkillItemSlot? upgradingSlot;

    /// <summary>Builds its places, once. With a VIP pass there are more levels than can be learned.</summary>
    /// <param name="levelBase">What was learned.</param>
    /// <param name="levelBoosted">With what is lent by a boost.</param>
    /// <param name="levelMax">What can be learned.</param>
    /// <param name="isUpgrading">The next is being learned.</param>
    public void Init(float levelBase, float levelBoosted, float levelMax, bool isUpgrading)
    {
        Object.Add(new RowLayout { FitsWidth = true });
        var count = (int)levelMax + GameConfigVipPass.GetAditionLevelSkills();
        for (var i = 0; i < count; i++)
        {
            var slot = Object.Child("slot");
            slots.Add(slot.Add(new ShopSkillItemSlot(slot, width / count)));
        }
        SetLevel(levelBase, levelBoosted, isUpgrading);
    }

    /// <inheritdoc cref="Init"/>
    public void SetLevel(float levelBase, float levelBoosted, bool isUpgrading)
    {
        iLevelBase = Math.Min((int)levelBase, slots.Count);
        var boosted = Math.Max(iLevelBase, Math.Min((int)levelBoosted, slots.Count));
        var lent = Math.Min(boosted + GameConfigVipPass.GetAditionLevelSkills(), slots.Count);
        for (var i = 0; i < slots.Count; i++)
        {
            if (i < iLevelBase)
                slots[i].SetYellow();
            else if (i < boosted)
                slots[i].SetGreen();
            else if (i < lent)
                slots[i].SetVipPass();
            else
                slots[i].SetGray();
        }
        upgradingSlot = isUpgrading ? slots[iLevelBase] : null;
        upgradingSlot?.UpgradeBlink();
    }

    /// <summary>How far the next level is learned, from 0 to 1.</summary>
    public void SetUpgradingFill(float progress) => upgradingSlot?.YellowProgress(progress);

    /// <summary>Lights up what a boost lends, one after the other.</summary>
    public void Boost(float levelBoosted, float dur, float delay)
    {
        for (var i = iLevelBase; i < Math.Min((int)levelBoosted, slots.Count); i++)
            slots[i].SetGreenDelayed((i - iLevelBase) * dur + delay);
    }

    /// <summary>All but the last.</summary>
    public void Blink() => slots.SkipLast(1).ToList().ForEach(static slot => slot.Blink());
}
