namespace Kettlorum.Game.Interface;

/// <summary>A switch for one of the player's settings. Needs a <see cref="Toggle"/> on the same object.</summary>
public abstract class UiSwitch : Component
{
    Toggle lever = null!;

    public bool is_on => lever.IsChecked;

    protected override void Created()
    {
        lever = Object.GetRequired<Toggle>();
        lever.Clicked += () =>
        {
            OnSwitchChange();
            SaveManager.instance.Save(saveCloud: false, "settings");
        };
    }

    public void SetState(bool is_on, bool animate = false)
    {
        lever.IsChecked = is_on;
        if (animate)
            return;
        foreach (var knob in Object.Children)
            Tweens.Kill(knob, complete: true);
    }

    /// <summary>Called when the player has flipped the switch.</summary>
    protected abstract void OnSwitchChange();
}

public sealed class UiSwitchFx : UiSwitch
{
    protected override void Started() => SetState(!SoundManager.instance.IsMuteFx);

    protected override void OnSwitchChange() => SoundManager.instance.MuteEffects(!is_on);
}

public sealed class UiSwitchMusic : UiSwitch
{
    protected override void Started() => SetState(!SoundManager.instance.IsMuteMusic);

    protected override void OnSwitchChange() => SoundManager.instance.MuteMusic(!is_on);
}
