namespace Kettlorum.Game.Day;

/// <remarks>
/// The visible parts of a lesson besides its steps: the host and the bubble, the darkness, and the buttons to skip.
/// </remarks>
public partial class TutorialManager : ILessonStage
{
    const float SkipAllAfterSeconds = 1;
    const float FadeSeconds = .3f;
    const float SilenceSeconds = .1f;

    /// <summary>The panel with the host.</summary>
    public HudTuto tuto_hud = null!;

    /// <summary>The text in the host's bubble.</summary>
    public Label bubble_txt = null!;

    /// <summary>The host's bubble. It fades out and in again when the text changes.</summary>
    public Group bubble_cg = null!;

    /// <summary>The button that skips the current step.</summary>
    public SceneObject btn_skip = null!;

    /// <summary>The button that skips the whole lesson.</summary>
    public SceneObject btn_skip_all = null!;

    /// <summary>The darkness around the lit area.</summary>
    public SceneObject laca = null!;

    Darkness ILessonStage.Darkness => laca.GetRequired<Darkness>();

    public void SetText(string text_id, IReadOnlyList<TutoElement.ReplaceDTO> replaces)
    {
        // The host appears together with the first text.
        if (bubble_txt.Text.Length == 0)
        {
            tuto_hud.Object.Active = true;
            tuto_hud.Show();
        }
        LocalizationManager.instance.LocalizeText(
            bubble_txt,
            text_id,
            uppercase: false,
            [
                .. replaces.Select(static replacement => new LocalizationReplaceDTO(
                    replacement.decoy,
                    replacement.Name
                )),
                new("&lt;", "<"),
                new("&gt;", ">"),
                LocalizationManager.L_BOLD,
                LocalizationManager.R_BOLD,
            ]
        );
        tuto_hud.SetFace(FaceFor(text_id));
    }

    static AdminFace.Expression FaceFor(string text_id) =>
        text_id switch
        {
            "tuto_text_welcome_game" or "cup_tuto_welcome" => AdminFace.Expression.GREETING,
            "tuto_text_welcome_recipe" => AdminFace.Expression.INFO_NEUTRAL,
            "tuto_text_tap_tray" or "cup_tuto_extra_money" or "tuto_text_good_job" => AdminFace
                .Expression
                .INFO_THUMBS_UP,
            "tuto_text_tap_coin" => AdminFace.Expression.INFO_SMILE,
            _ => AdminFace.Expression.INFO_TALKING,
        };

    /// <summary>Fades the bubble out, shows the next step, and fades the bubble in again.</summary>
    public void NextText() => FadeBubble(0).Then(() => After(SilenceSeconds, OnFade));

    void OnFade()
    {
        FadeBubble(1);
        tuto_level?.ShowPhase();
        if (tuto_level?.IsBot() == true)
            tuto_hud.MoveTop();
        else
            tuto_hud.MoveBot();
    }

    Tween FadeBubble(float opacity) => bubble_cg.Object.FadeTo(opacity, FadeSeconds).WithEase(Ease.Linear);

    public void ShowLaca() => laca.Active = true;

    public void HideLaca() => laca.Active = false;

    public void ShowSkip() => btn_skip.Active = true;

    public void HideSkip()
    {
        btn_skip.Active = false;
        HideSkipAll();
    }

    public void ShowSkipAll()
    {
        if (is_active)
            btn_skip_all.Active = IsRecipeTuto;
    }

    public void HideSkipAll() => btn_skip_all.Active = false;

    /// <summary>Shows the host, and hides the guest counter and the clock of the HUD to make room.</summary>
    public void ShowTutoHud()
    {
        HudManager.Current?.HideBot();
        tuto_hud.Object.Active = true;
        tuto_hud.Show();
    }

    public void HideTutoHud()
    {
        HudManager.Current?.ShowBot();
        tuto_hud.Hide();
    }

    /// <summary>Called when a popup has closed, to show the lesson again.</summary>
    public void ShowHoles() => SetLayer(isShown: true);

    /// <summary>Called when a popup opens. Otherwise the lesson would be visible through it.</summary>
    public void HideHoles() => SetLayer(isShown: false);

    void SetLayer(bool isShown)
    {
        if (tuto_level is null)
            return;
        tuto_level.Object.Active = isShown;
        // The lit areas are part of the lesson. While the lesson is hidden, the darkness has to be disabled too,
        // because it would cover the whole level.
        laca.GetRequired<Darkness>().IsOn = isShown;
    }
}
