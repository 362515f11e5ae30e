namespace Kettlorum.Game.Guides;

/// <remarks>
/// What a lesson shows on the screen, from back to front: the darkness with its holes, the lesson's own hands and
/// buttons, an invisible cover that blocks input until everything is ready, and the host with his speech bubble, an
/// arrow to continue, and a close button.
/// </remarks>
public sealed partial class GuideManager : ILessonStage
{
    const float TextSeconds = .15f;

    HostPanel host = null!;

    /// <summary>Fades the darkness.</summary>
    public Group cg_lacas { get; private set; } = new();

    /// <summary>The darkness. "Laca", which means lacquer, stands for anything that covers the whole screen.</summary>
    public SceneObject mc_laca { get; private set; } = null!;

    /// <summary>An invisible cover that blocks input.</summary>
    public SceneObject mc_fake_laca { get; private set; } = null!;
    public SceneObject rt_hud { get; private set; } = null!;
    public SceneObject btn_skip { get; private set; } = null!;
    public SceneObject cont_elements { get; private set; } = null!;

    public Darkness Darkness { get; private set; } = null!;

    void SetStage()
    {
        Object.Add(new SortGroup { SortOrder = InterfaceOrder.Guides });
        mc_laca = Object.AddChild("darkness");
        cg_lacas = mc_laca.Add<Group>();
        Darkness = mc_laca.Add(new Darkness(Palette.Dim.Fade(Palette.PopupDim)));
        cont_elements = Object.AddChild("lesson");
        mc_fake_laca = Object.AddChild("cover");
        mc_fake_laca.Add(Anchored.ToAllEdges());
        mc_fake_laca.Add<Touchable>();
        rt_hud = Object.AddChild("host");
        host = HostPanel.Build(rt_hud);
        btn_skip = rt_hud.AddChild("go on", BuildArrow, new(rt_hud.Size.X / 2 - 12, -24));
        rt_hud
            .Box()
            .Round(Pieces.Kit + "close", () => AbortGuide(), size: 40)
            .Named("leave")
            .At(rt_hud.Size.X / 2 + 4, rt_hud.Size.Y / 2 - 8);
        rt_hud.Y = height = hide_pos;
        mc_laca.Active = rt_hud.Active = btn_skip.Active = mc_fake_laca.Active = false;
    }

    static void BuildArrow(SceneObject root)
    {
        var hand = root.AddChild("hand", PointingHand.BuildTapping);
        hand.Active = false;
        root.Add(new TutoTriSkip { arrow = root.Picture("arrow", 46), hand = hand });
    }

    /// <summary>Changes what the host says. He appears if he isn't there yet.</summary>
    public void ChangeText(string text_identifier, AdminFace.Expression expression) =>
        ChangeText(text_identifier, "", "", expression);

    /// <inheritdoc cref="ChangeText(string, AdminFace.Expression)"/>
    /// <param name="decoy">The placeholder in the text, or empty if it has none.</param>
    /// <param name="replace">What to put in place of the placeholder.</param>
    public void ChangeText(string text_identifier, string decoy, string replace, AdminFace.Expression expression)
    {
        if (!IsShowingHud())
            ShowHud();
        Tweens.Kill(host.Bubble);
        FadeText(0)
            .Then(() =>
            {
                ShowText(
                    LocalizationManager.instance.GetText(text_identifier, decoy == "" ? [] : [new(decoy, replace)])
                );
                host.Face.SetFace(expression);
                FadeText(1);
            });
    }

    Tween FadeText(float opacity) => host.Bubble.FadeTo(opacity, TextSeconds).InRealTime();

    /// <param name="text">A text in which important words are in double braces.</param>
    void ShowText(string text) =>
        LocalizationManager.instance.LocalizeJustText(
            host.Text,
            text,
            uppercase: false,
            LocalizationManager.L_BOLD,
            LocalizationManager.R_BOLD
        );

    public void ShowLaca() => mc_laca.Active = true;

    public void HideLaca() => mc_laca.Active = false;

    /// <summary>Fades the darkness. It blocks the pointer even when it's invisible.</summary>
    public void FadeLacas(float alpha, float duration)
    {
        Tweens.Kill(cg_lacas);
        if (duration > 0)
            cg_lacas.FadeTo(alpha, duration).InRealTime();
        else
            cg_lacas.Opacity = alpha;
    }

    /// <summary>Blocks all input until the lesson is ready.</summary>
    public void ShowFakeLaca() => mc_fake_laca.Active = true;

    public void HideFakeLaca() => mc_fake_laca.Active = false;

    /// <summary>Shows an arrow, which tells the player that a press anywhere continues the lesson.</summary>
    public void ShowSkipButton() => btn_skip.Active = true;

    public void HideSkipButton() => btn_skip.Active = false;

    public bool ShowingSkipButton => btn_skip.Active;

    /// <summary>Called when the lesson is ready for the player's input.</summary>
    public void OnElementShow() => HideFakeLaca();

    /// <summary>Called when the lesson has nothing more to show, although it hasn't ended yet.</summary>
    public void OnElementEnd()
    {
        HideLaca();
        HideHud();
    }
}
