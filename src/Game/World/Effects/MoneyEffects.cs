namespace Kettlorum.Game.World;

/// <summary>
/// Shows an amount such as "+3" where money was earned. This is only an effect. It doesn't change the player's balance.
/// </summary>
public class EffectMoney : Component, EffectsManager.IGameEffect
{
    public required Label ui_digits;

    public virtual void Init(Parameters param) => ui_digits.Text = $"+{Numbers.Format(param.GetInt("money"))}";

    /// <summary>Moves an icon to the end of the amount, whose width varies.</summary>
    private protected void PlaceAfterAmount(SceneObject icon, Vector2 offset = default) =>
        icon.Position = new Vector2(ui_digits.TextSize.X / 2, 0) + offset;
}

/// <summary>The effect for money that the cafe itself earns. At present, nothing uses it.</summary>
public sealed class EffectMoneyStage : EffectMoney;

/// <summary>Shows that the player has got a tip, but not how much.</summary>
public sealed class EffectMoneyTip : Component, EffectsManager.IGameEffect
{
    public void Init(Parameters param) { }
}

public sealed class EffectMoneyGems : EffectMoney
{
    public required SceneObject gem_digits;

    public override void Init(Parameters param)
    {
        base.Init(param);
        PlaceAfterAmount(gem_digits);
    }
}

public sealed class EffectMoneySupplies : EffectMoney
{
    public required SceneObject supply_digits;

    public override void Init(Parameters param)
    {
        base.Init(param);
        PlaceAfterAmount(supply_digits);
    }
}
