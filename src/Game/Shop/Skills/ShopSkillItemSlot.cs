namespace Kettlorum.Game.Shop;

/// <summary>A light that represents one level of a skill.</summary>
public sealed class ShopSkillItemSlot : Component
{
    const float Height = 26;
    const float LightHeight = 17;
    const float Border = 3.3f;

    readonly float lightWidth;

    /// <summary>The light for a level that the player has bought.</summary>
    readonly NineSprite yellow;

    /// <summary>The light for a level that a boost adds.</summary>
    readonly NineSprite green;

    /// <summary>The light for a level that the VIP pass adds.</summary>
    readonly NineSprite VipPass;

    /// <summary>The light for a level that is being learned.</summary>
    readonly NineSprite upgradable;

    internal ShopSkillItemSlot(SceneObject parent, float width)
    {
        parent.Size = new(width, Height);
        lightWidth = width - 2 * Border;
        parent.Nine("bar", width + 2, Height); // Neighbours share a border.
        upgradable = AddLight("bar-sky");
        yellow = AddLight("bar-butter");
        green = AddLight("bar-mint");
        VipPass = AddLight("bar-next");

        NineSprite AddLight(string art)
        {
            var light = parent.Nine(art, lightWidth, LightHeight, -lightWidth / 2);
            light.Object.Pivot = new(0, .5f);
            return light;
        }
    }

    protected override void Started()
    {
        var glow = upgradable.Object.Add<Group>();
        glow.FadeTo(.4f, 1).Loop(yoyo: true);
    }

    public void SetGray() => Show(null);

    public void SetYellow() => Show(yellow);

    public void SetGreen() => Show(green);

    public void SetVipPass() => Show(VipPass);

    /// <summary>Makes the light pulse, to show that the level is being learned.</summary>
    public void UpgradeBlink() => Show(upgradable);

    void Show(NineSprite? visible)
    {
        foreach (var light in new[] { upgradable, yellow, green, VipPass })
            light.Object.Active = light == visible;
        FillYellow(1);
    }

    /// <summary>Shows how much of the level has been learned, from 0 to 1.</summary>
    public void YellowProgress(float value)
    {
        yellow.Object.Active = value > 0;
        FillYellow(value);
    }

    void FillYellow(float share) => yellow.Object.Size = new(lightWidth * Math.Clamp(share, 0, 1), LightHeight);

    public void SetGreenDelayed(float delay) => After(delay, SetGreen);

    public void Blink()
    {
        var group = green.Object.Get<Group>() ?? green.Object.Add<Group>();
        Tweens.Kill(group, complete: true);
        group.FadeTo(.65f, .2f).Loop(4, yoyo: true);
    }
}
