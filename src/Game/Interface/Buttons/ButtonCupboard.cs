namespace Kettlorum.Game;

/// <summary>The way to the cupboard, chained up until the player has come far enough. It tells when something is cooked.</summary>
public sealed class ButtonCupboard : Component
{
    static readonly PerGame<ButtonCupboard?> latest = new(static () => null);

    /// <summary>Null on screens that have none.</summary>
    public static ButtonCupboard? instance => latest.Value is { IsGone: false } button ? button : null;

    SceneObject obj_alert = null!, img_lock = null!;
    Particles particles_chains = null!;
    UiInfoButton info_button = null!;
    Label info_txt = null!;

    /// <summary>A lesson will open it, or has just shown it.</summary>
    bool has_guide;

    public bool is_unlocked { get; private set; }

    protected override void Created()
    {
        latest.Value = this;
        Build();
        RefreshLock();
    }

    void Build()
    {
        new Box(Object).Round("spice-jar", OnClick).Named("cupboard").Badge(1).Keep(out SceneObject button);
        obj_alert = button.Find("badge")!;
        img_lock = Object.Picture("interface/kit/lock", 34, 18, -16);
        particles_chains = Object.Add(new Particles
        {
            Faces = [Pictures.Get("interface/kit/dot")], Size = new(8, 16), Life = new(.5f, 1), Speed = new(120, 260), Gravity = new(0, -700), SortOrder = 1,
        });
        BuildBubble();
    }

    /// <summary>Hangs below the button, for above it are others.</summary>
    void BuildBubble()
    {
        var cloud = Object.Child("cloud");
        (cloud.Size, cloud.Pivot, cloud.Y) = (new(220, 0), new(.14f, 1), -28);
        cloud.Add(new SortGroup { SortOrder = 100 });
        var face = cloud.Nine("tooltip", 0, 0).Object;
        face.Add(new Anchored { Left = 0, Right = 0, Top = 0, Bottom = 0 });
        face.Scale = new(1, -1);
        cloud.Add(new ColumnLayout { Padding = new(14, 14, 30, 16), FitsHeight = true });
        info_txt = cloud.Display("", 18);
        (info_txt.Wraps, info_txt.MostWidth) = (true, 192);
        info_button = Object.Add(new UiInfoButton { cloud = cloud });
    }

    protected override void Started()
    {
        IngredientManager.instance.onIngredientsUpdate += UpdateAlert;
        PopupManager.instance.onStateEnter += OnPopupStateEnter;
    }

    protected override void Destroyed()
    {
        if (IngredientManager.Exists) IngredientManager.instance.onIngredientsUpdate -= UpdateAlert;
        if (PopupManager.Exists) PopupManager.instance.onStateEnter -= OnPopupStateEnter;
    }

    /// <summary>Looks again how far the player has come in this cafe.</summary>
    public void RefreshLock()
    {
        is_unlocked = LevelManager.instance.GetStage()?.DayBest >= GameConfig.CUP_LEVEL_TO_UNLOCK;
        has_guide = is_unlocked && (GuideManager.instance.CanGuide(GuideManager.GuideId.CupboardRecipes) || GuideManager.instance.CurrentGuide() == GuideManager.GuideId.CupboardRecipes);
        if (has_guide) is_unlocked = false;
        img_lock.Active = !is_unlocked;
        LocalizationManager.instance.LocalizeText(info_txt, "bm_locked", uppercase: false, new LocalizationReplaceDTO("[0]", $"{GameConfig.CUP_LEVEL_TO_UNLOCK}"));
        UpdateAlert();
    }

    void UpdateAlert() => obj_alert.Active = is_unlocked && !has_guide && EmpowerManager.instance.HasNewStuff();

    void OnPopupStateEnter(PopupId popup, string state)
    {
        if (popup != PopupId.Cupboard || state != UiPopup.ENTERED) return;
        has_guide = obj_alert.Active = false;
    }

    /// <summary>The lesson takes the chain off.</summary>
    public void Unlock()
    {
        SoundManager.instance.PlayFx("unlock-chains");
        img_lock.Shake(5, 1).Then(() =>
        {
            is_unlocked = true;
            img_lock.Active = false;
            particles_chains.Emit(12);
        });
    }

    public void OnClick()
    {
        if (!PopupManager.instance.TryClick()) return;
        if (is_unlocked) PopupManager.instance.ShowPopup(PopupId.Cupboard);
        else info_button.OnClick();
    }
}
