namespace Kettlorum.Game.Interface;

/// <summary>
/// Covers the screen while something is waited for. Whoever shows a cover hides it again, and it stays until the last has done so. One that keeps the
/// player's hand off belongs to a component, and goes with it.
/// </summary>
public sealed class LoadingManager : OnePerGame<LoadingManager>
{
    const float FadeSeconds = .3f;

    SceneObject loading = null!;
    Group cg_loading = new();
    PopupFake fake = new();
    int loading_count;

    /// <summary>For whom the player's hand is kept off. Who asks twice is named twice.</summary>
    readonly List<Component> fakes = [];

    /// <summary>Shows short messages. Null where there is no room for them.</summary>
    public FloatingMessageFloat? floating_msg;

    /// <summary>Somebody waits, so the player's keys mean nothing.</summary>
    public bool IsLoading => loading_count >= 1 || fakes.Exists(IsThere);

    protected override void FirstCreated()
    {
        Object.Add(new SortGroup { SortOrder = InterfaceOrder.Loading });
        fake = SceneObject.Build<PopupFake>("fake", PopupFake.Build, Object);
        loading = Object.Child("loading", root => root.Veil().Spinner());
        cg_loading = loading.Need<Group>();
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
        cg_loading.FadeTo(0, FadeSeconds).Real().Then(() => loading.Active = false);
    }

    /// <summary>Keeps the player's hand off without a word, or with the game's name in sight.</summary>
    /// <param name="owner">Whoever needs it. When he goes, so does the cover, however he ends.</param>
    public void ShowFake(Component owner, bool with_logo = false)
    {
        fakes.Add(owner);
        fake.Object.Active = true;
        if (with_logo)
            fake.SetLogo(true);
    }

    /// <summary>Nothing happens for somebody who has shown none.</summary>
    public void HideFake(Component owner)
    {
        fakes.Remove(owner);
        Uncover();
    }

    protected override void LateStep()
    {
        if (fakes.RemoveAll(static owner => !IsThere(owner)) > 0)
            Uncover();
    }

    /// <summary>Switched off, somebody does not go on either with what he has covered the screen for.</summary>
    static bool IsThere(Component owner) => !owner.IsGone && owner.Object.ActiveInTree;

    void Uncover()
    {
        if (fakes.Count > 0)
            return;
        fake.Object.Active = false;
        fake.SetLogo(false);
    }

    /// <summary>Whoever was waited for does not come.</summary>
    internal void LetGo()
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
        // The host of a lesson sits below, and nobody wants a sign in his face.
        floating_msg.Object.Get<Anchored>()?.Bottom = GuideManager.instance.is_show ? High : Low;
        floating_msg.Show($"{loc_name}", time);
    }
}
