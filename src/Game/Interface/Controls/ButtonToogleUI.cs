namespace Kettlorum.Game.Interface;

/// <summary>A button with two looks, on and off. It can only be pressed while it's on.</summary>
public sealed class ButtonToogleUI : Component
{
    /// <summary>
    /// If true, the button takes on the look for <see cref="active"/> when it starts. Otherwise, it keeps the look that
    /// it was built with until the state is next set.
    /// </summary>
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
