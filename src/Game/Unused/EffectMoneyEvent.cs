namespace Kettlorum.Game.Unused;

/// <summary>What an event's own money looks like when it is found. Several found at once come one after the other.</summary>
public sealed class EffectMoneyEvent : Component, EffectsManager.IGameEffect
{
    /// <summary>Null for one that shows no amount.</summary>
    public Label? ui_digits;

    public required SceneObject gem_digits;

    /// <summary>For the last one.</summary>
    public SceneObject? finale_particles;

    public Vector2 gem_offset;

    Parameters param = new();
    Animator ani => Object.Need<Animator>();

    public void Init(Parameters param)
    {
        this.param = param;
        if (ui_digits is not null)
        {
            ui_digits.Text = $"+{Numbers.Say(param.GetInt("money"))}";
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
