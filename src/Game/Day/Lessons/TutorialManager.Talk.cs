namespace Kettlorum.Game.Day;

/// <remarks>What is seen of a lesson beside the lesson itself: the host and his bubble, the darkness, and the ways to skip.</remarks>
public partial class TutorialManager : ILessonStage
{
    const float SkipAllAfterSeconds = 1;
    const float FadeSeconds = .3f;
    const float SilenceSeconds = .1f;

    /// <summary>The panel with the host.</summary>
    public HudTuto tuto_hud = null!;

    /// <summary>The host's bubble. It fades from one text to the next.</summary>
    public Label bubble_txt = null!;
    public Group bubble_cg = null!;

    /// <summary>The buttons that skip this step, and the whole lesson.</summary>
    public SceneObject btn_skip = null!;
    public SceneObject btn_skip_all = null!;

    /// <summary>The darkness around what is lit.</summary>
    public SceneObject laca = null!;

    Darkness ILessonStage.Darkness => laca.Need<Darkness>();

    public void SetText(string text_id, IReadOnlyList<TutoElement.ReplaceDTO> replaces)
    {
        // He comes in with his first words.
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
                .. replaces.Select(static gap => new LocalizationReplaceDTO(gap.decoy, gap.Name)),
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

    /// <summary>The bubble fades, and comes back with the next step.</summary>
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

    Tween FadeBubble(float opacity) => bubble_cg.Object.FadeTo(opacity, FadeSeconds).By(Ease.Linear);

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

    /// <summary>The host comes in, and the day's own signs make room.</summary>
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

    /// <summary>A popup has gone: the lesson is seen again.</summary>
    public void ShowHoles() => SetLayer(isShown: true);

    /// <summary>A popup lies over the level, and the lesson would shine through.</summary>
    public void HideHoles() => SetLayer(isShown: false);

    void SetLayer(bool isShown)
    {
        if (tuto_level is null)
            return;
        tuto_level.Object.Active = isShown;
        // Without its holes it would all be dark.
        laca.Need<Darkness>().IsOn = isShown;
    }
}
