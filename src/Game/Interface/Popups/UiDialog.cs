namespace Kettlorum.Game.Interface;

/// <summary>A popup that closes at any click. What the click asked for is done when the popup has gone.</summary>
public abstract class UiDialog : UiPopup
{
    protected string temp_click_id = "";

    public override void OnClick(string id)
    {
        SoundManager.instance.PlayFx("ui-click");
        temp_click_id = id;
        Exit();
    }

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name != EXITED)
            return;
        Get<Standstill>()?.End();
        ByeBye();
        Answer(temp_click_id);
    }

    /// <param name="click">The button's id; empty when the popup went without one.</param>
    protected virtual void Answer(string click) { }
}
