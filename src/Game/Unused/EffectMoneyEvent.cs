namespace Kettlorum.Game.Unused;

/// <summary>
/// The effect that is shown when the player finds a season's currency. If several are found at once, each starts a
/// little later than the one before.
/// </summary>
public sealed class EffectMoneyEvent : Component, EffectsManager.IGameEffect
{
    /// <summary>The label for the amount, or null if it isn't shown.</summary>
    public Label? ui_digits;

    public required SceneObject gem_digits;

    /// <summary>Additional particles for the last of several effects. Null if there are none.</summary>
    public SceneObject? finale_particles;

    public Vector2 gem_offset;

    Parameters param = new();
    Animator ani => Object.GetRequired<Animator>();

    public void Init(Parameters param)
    {
        this.param = param;
        if (ui_digits is not null)
        {
            ui_digits.Text = $"+{Numbers.Format(param.GetInt("money"))}";
            gem_digits.Position = gem_offset + new Vector2(ui_digits.TextSize.X / 2, 0);
        }
        ani.Speed = 0;
        var delay = param.GetFloat("delay");
        if (delay > 0)
            After(delay, LetsGo);
        else
            LetsGo();
    }

    public void LetsGo()
    {
        ani.Speed = 1;
        Object.Scale = Vector2.One;
        var isLast = param.GetInt("finale") == 1;
        if (isLast)
            finale_particles?.Active = true;
        SoundManager.instance.PlayFx(isLast ? "pick-gem" : "april-fool-collect");
    }
}
