namespace Kettlorum.Game.Guides;

/// <remarks>
/// What a lesson has on the screen, from the bottom up: the darkness with its holes, the lesson's own hands and buttons, an unseen cover that keeps the
/// player's hand off until all is ready, and the host with his bubble, an arrow to go on, and a way out.
/// </remarks>
public sealed partial class GuideManager : ILessonStage
{
    const float TextSeconds = .15f;

    HostPanel host = null!;

    /// <summary>The darkness fades with it.</summary>
    public Group cg_lacas { get; private set; } = new();

    /// <summary>The darkness. "Laca" is lacquer: here it is whatever lies over the whole screen.</summary>
    public SceneObject mc_laca { get; private set; } = null!;

    /// <summary>One that cannot be seen, but felt.</summary>
    public SceneObject mc_fake_laca { get; private set; } = null!;
    public SceneObject rt_hud { get; private set; } = null!;
    public SceneObject btn_skip { get; private set; } = null!;
    public SceneObject cont_elements { get; private set; } = null!;

    public Darkness Darkness { get; private set; } = null!;

    void SetStage()
    {
        Object.Add(new SortGroup { SortOrder = InterfaceOrder.Guides });
        mc_laca = Object.Child("darkness");
        (cg_lacas, Darkness) = (mc_laca.Add<Group>(), mc_laca.Add(new Darkness(Palette.Dim.Fade(Palette.PopupDim))));
        cont_elements = Object.Child("lesson");
        mc_fake_laca = Object.Child("cover");
        mc_fake_laca.Add(Anchored.ToAllEdges());
        mc_fake_laca.Add<Touchable>();
        rt_hud = Object.Child("host");
        host = HostPanel.Build(rt_hud);
        btn_skip = rt_hud.Child("go on", BuildArrow, new(rt_hud.Size.X / 2 - 12, -24));
        rt_hud
            .Box()
            .Round(Pieces.Kit + "close", () => Leave(), size: 40)
            .Named("leave")
            .At(rt_hud.Size.X / 2 + 4, rt_hud.Size.Y / 2 - 8);
        rt_hud.Y = height = hide_pos;
        mc_laca.Active = rt_hud.Active = btn_skip.Active = mc_fake_laca.Active = false;
    }

    static void BuildArrow(SceneObject root)
    {
        var hand = root.Child("hand", PointingHand.BuildTapping);
        hand.Active = false;
        root.Add(new TutoTriSkip { arrow = root.Picture("arrow", 46), hand = hand });
    }

    /// <summary>The host says something else.</summary>
    public void ChangeText(string text_identifier, AdminFace.Expression expression) =>
        ChangeText(text_identifier, "", "", expression);

    /// <inheritdoc cref="ChangeText(string, AdminFace.Expression)"/>
    /// <param name="text_identifier">What.</param>
    /// <param name="decoy">A place that the text leaves, if it leaves one.</param>
    /// <param name="replace">What comes there.</param>
    /// <param name="expression">With what face.</param>
    public void ChangeText(string text_identifier, string decoy, string replace, AdminFace.Expression expression)
    {
        if (!IsShowingHud())
            ShowHud();
        Tweens.Kill(host.Bubble);
        FadeText(0)
            .Then(() =>
            {
                Say(LocalizationManager.instance.GetText(text_identifier, decoy == "" ? [] : [new(decoy, replace)]));
                host.Face.SetFace(expression);
                FadeText(1);
            });
    }

    Tween FadeText(float opacity) => host.Bubble.FadeTo(opacity, TextSeconds).Real();

    /// <param name="text">With double braces around what matters.</param>
    void Say(string text) =>
        LocalizationManager.instance.LocalizeJustText(
            host.Text,
            text,
            uppercase: false,
            LocalizationManager.L_BOLD,
            LocalizationManager.R_BOLD
        );

    public void ShowLaca() => mc_laca.Active = true;

    public void HideLaca() => mc_laca.Active = false;

    /// <summary>Dark or not, it lies in the way of the pointer.</summary>
    public void FadeLacas(float alpha, float duration)
    {
        Tweens.Kill(cg_lacas);
        if (duration > 0)
            cg_lacas.FadeTo(alpha, duration).Real();
        else
            cg_lacas.Opacity = alpha;
    }

    /// <summary>The player may not do anything yet.</summary>
    public void ShowFakeLaca() => mc_fake_laca.Active = true;

    public void HideFakeLaca() => mc_fake_laca.Active = false;

    /// <summary>An arrow tells that a tap anywhere goes on.</summary>
    public void ShowSkipButton() => btn_skip.Active = true;

    public void HideSkipButton() => btn_skip.Active = false;

    public bool ShowingSkipButton => btn_skip.Active;

    /// <summary>The lesson is ready for the player's hand.</summary>
    public void OnElementShow() => HideFakeLaca();

    /// <summary>The guide has nothing more to show, though it is not over.</summary>
    public void OnElementEnd()
    {
        HideLaca();
        HideHud();
    }
}
