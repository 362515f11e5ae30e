namespace Kettlorum.Game.Interface;

/// <summary>
/// A popup that closes when any button is pressed. The button's action runs when the popup has closed.
/// </summary>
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
        Get<PauseWhileOpen>()?.End();
        ByeBye();
        OnClosed(temp_click_id);
    }

    /// <param name="click">The id of the button that was pressed. Empty if the popup closed without one.</param>
    protected virtual void OnClosed(string click) { }
}
