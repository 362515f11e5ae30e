namespace Kettlorum.Game.Interface;

/// <summary>
/// Covers the screen while the game is busy. The visible cover, with a spinner (<see cref="ShowLoading"/>), stays until
/// every caller has hidden it again. The invisible cover, which only blocks input (<see cref="ShowFake"/>), also
/// disappears when the component that requested it is destroyed or disabled.
/// </summary>
public sealed class LoadingManager : OnePerGame<LoadingManager>
{
    const float FadeSeconds = .3f;

    SceneObject loading = null!;
    Group cg_loading = new();
    PopupFake fake = new();
    int loading_count;

    /// <summary>
    /// The components that currently block input. A component that has called <see cref="ShowFake"/> twice is listed
    /// twice.
    /// </summary>
    readonly List<Component> fakes = [];

    /// <summary>Shows the messages of <see cref="ShowToast"/>.</summary>
    public FloatingMessageFloat? floating_msg;

    /// <summary>
    /// True while the visible or the invisible cover is in place. Code that reads the keyboard or the pointer directly
    /// has to check this.
    /// </summary>
    public bool IsLoading => loading_count >= 1 || fakes.Exists(NeedsCover);

    protected override void InstanceCreated()
    {
        Object.Add(new SortGroup { SortOrder = InterfaceOrder.Loading });
        fake = SceneObject.Build<PopupFake>("fake", PopupFake.Build, Object);
        loading = Object.AddChild("loading", root => root.DimScreen().Spinner());
        cg_loading = loading.GetRequired<Group>();
        fake.Object.Active = loading.Active = false;
        floating_msg = SceneObject.Build<FloatingMessageFloat>("message", FloatingMessageFloat.Build, Object);
    }

    public void ShowLoading()
    {
        loading_count++;
        if (loading_count > 1)
            return;
        Tweens.Kill(cg_loading);
        loading.Active = true;
        cg_loading.Opacity = 1;
    }

    public void HideLoading()
    {
        loading_count = Math.Max(0, loading_count - 1);
        if (loading_count > 0)
            return;
        Tweens.Kill(cg_loading);
        cg_loading.FadeTo(0, FadeSeconds).InRealTime().Then(() => loading.Active = false);
    }

    /// <summary>Blocks all input with an invisible cover, optionally with the game's logo on it.</summary>
    /// <param name="owner">
    /// The component that needs the cover. If it's destroyed or disabled, the cover disappears.
    /// </param>
    public void ShowFake(Component owner, bool with_logo = false)
    {
        fakes.Add(owner);
        fake.Object.Active = true;
        if (with_logo)
            fake.SetLogo(true);
    }

    /// <summary>Does nothing if <paramref name="owner"/> has shown no cover.</summary>
    public void HideFake(Component owner)
    {
        fakes.Remove(owner);
        Uncover();
    }

    protected override void LateStep()
    {
        if (fakes.RemoveAll(static owner => !NeedsCover(owner)) > 0)
            Uncover();
    }

    /// <summary>
    /// Returns true if a component still needs its cover. A disabled component won't finish its work, so it would never
    /// hide the cover itself.
    /// </summary>
    static bool NeedsCover(Component owner) => !owner.IsDestroyed && owner.Object.ActiveInTree;

    void Uncover()
    {
        if (fakes.Count > 0)
            return;
        fake.Object.Active = false;
        fake.SetLogo(false);
    }

    /// <summary>
    /// Removes all covers. For use after an error, when the code that should hide them may never run.
    /// </summary>
    internal void RemoveAllCovers()
    {
        loading_count = Math.Min(loading_count, 1);
        HideLoading();
        fakes.Clear();
        Uncover();
    }

    public void ShowToast(Words loc_name, float time)
    {
        const float Low = 46,
            High = 506;
        if (floating_msg is null)
            return;
        // During a lesson, the character who explains it stands at the bottom of the screen, where the message would
        // cover his face.
        floating_msg.Object.Get<Anchored>()?.Bottom = GuideManager.instance.is_show ? High : Low;
        floating_msg.Show($"{loc_name}", time);
    }
}
