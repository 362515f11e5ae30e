namespace Kettlorum.Game.Minigames;

/// <summary>
/// The capsule machine, in its popup. A turn first gives the player the prizes (GachaGame.Prizes.cs), and only then
/// animates the machine (GachaGame.Machine.cs). So nothing is lost if the game is closed during the animation.
/// </summary>
public sealed partial class GachaGame : OnePerScene<GachaGame>
{
    const float FadeSeconds = .3f;

    public required GachaGameSpinButton spin_buttons;
    public required GachaGameEvent gacha_event;

    /// <summary>The controls that are hidden and disabled during a turn.</summary>
    public required IReadOnlyList<SceneObject> cg_hide_while_spinning;

    /// <summary>The album's button. Keychains fly to it when the player takes them.</summary>
    public required SceneObject btn_album;

    /// <summary>True from the start of a turn until the player has taken the prizes.</summary>
    public bool is_playing { get; private set; }

    protected override void Created()
    {
        BuildMachine();
        AnimationEventRepeater.onAnimationEvent += OnAnimationEvent;
    }

    protected override void Destroyed() => AnimationEventRepeater.onAnimationEvent -= OnAnimationEvent;

    /// <param name="plays">The number of capsules.</param>
    /// <param name="First_Play">
    /// If true, this is the player's first turn ever. The prize is always the same, and looks good on everybody.
    /// </param>
    public void PlayGacha(int plays, bool First_Play = false)
    {
        is_playing = true;
        LoadingManager.instance.ShowFake(this);
        spin_buttons.DoHide();
        foreach (var control in cg_hide_while_spinning)
            Offer(control, false);
        // Turns beyond the season's goal count towards the next season.
        var extraPlays = Season.E_Event_IsAviable()
            ? Math.Max(plays + Season.Current_Progress - Season.Target_Progress, 0)
            : 0;
        GachaManager.instance.PlayGacha(plays - extraPlays);
        gacha_event.UpdateBar(animate: true);
        Draw(plays, First_Play);
        if (!Season.E_Event_IsAviable())
            Season.SelectAviableEvent();
        GachaManager.instance.PlayGacha(extraPlays);
        TurnMachine();
    }

    /// <summary>Opens the prizes once the capsule has dropped out of the machine.</summary>
    void DoShowPrize()
    {
        LoadingManager.instance.HideFake(this);
        PopupClaimPrize.CreateSequence(won, OnClaim, save_on_cloud: false);
    }

    void OnClaim()
    {
        if (IsDestroyed)
            return;
        is_playing = false;
        StopMachine();
        spin_buttons.RefreshSpinButton();
        gacha_event.Refresh();
        gacha_event.AutoShowTooltip();
        foreach (var control in cg_hide_while_spinning)
            Offer(control, true);
    }

    static void Offer(SceneObject control, bool isOffered)
    {
        control.FadeTo(isOffered ? 1 : 0, FadeSeconds);
        control.GetRequired<Group>().Interactable = isOffered;
    }
}
