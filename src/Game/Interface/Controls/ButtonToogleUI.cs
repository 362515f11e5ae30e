namespace Kettlorum.Game.Interface;

/// <summary>A button that looks different when on and off. It can only be pressed while it's on.</summary>
public sealed class ButtonToogleUI : Component
{
    /// <summary>True if the look is set to <see cref="active"/> as soon as the button starts.</summary>
    public bool forceOnStart;

    public bool active = true;
    public SceneObject? img_on;
    public SceneObject? img_off;
    public List<OutlineToggleUI> txt_outline = [];
    public Button? btn;

    protected override void Started()
    {
        if (forceOnStart)
            Refresh();
    }

    public void SetOn(bool is_on)
    {
        if (is_on != active)
            ForceSetOn(is_on);
    }

    public void ForceSetOn(bool is_on)
    {
        active = is_on;
        Refresh();
    }

    public void Refresh()
    {
        img_on?.Active = active;
        img_off?.Active = !active;
        btn?.Interactable = active;
        txt_outline.ForEach(outline => outline.Set(active));
    }
}
