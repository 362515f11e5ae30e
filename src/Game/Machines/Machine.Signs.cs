namespace Kettlorum.Game.Machines;

/// <summary>
/// This part controls the signs above a machine: its timer, its product tip (the dish that the cook would get), and the
/// sign for a broken machine.
/// </summary>
public partial class Machine
{
    MachineTimer? mac_timer;
    MachineProductTip? product_tip;
    MachineBrokenTip? broken_tip;

    /// <summary>
    /// The cook who has used the machine last, and for whom the product tip is shown. Null until a cook has used it.
    /// </summary>
    Player? tip_player;

    /// <summary>
    /// True if the machine shows a product tip, which is the sign with the dish that the cook would get.
    /// </summary>
    public bool flag_tip = true;

    /// <summary>True if no product tips are shown today, because it's a day on which dishes can burn.</summary>
    bool ignore_tips;

    /// <summary>
    /// The animation with which the model shakes when a cook comes too early. Null until that happens for the first
    /// time.
    /// </summary>
    Tween? shake;

    /// <summary>
    /// The ID of the lesson's hint that is shown at the machine until a cook uses it. Empty if there is none.
    /// </summary>
    string single_help = "";

    void CreateSigns()
    {
        timer_pos.X -= BeyondRightEdge(timer_pos.X);
        var signs = MachineManager.instance;
        var position = Object.WorldPosition + Mirrored(timer_pos);
        mac_timer = signs.CreateTimer(position, timer_rot);
        product_tip = signs.CreateProductTip(position);
        broken_tip = signs.CreateBrokenTip(manualBroken ? Object.WorldPosition + broken_offset : position);
        foreach (var sign in (ReadOnlySpan<SceneObject>)[mac_timer.Object, product_tip.Object, broken_tip.Object])
            sign.Add(new MachineSign(this));
        mac_timer.Hide();
        product_tip.Hide();
        broken_tip.Hide();
    }

    public virtual void ProductTipThis(Player? player)
    {
        if (!flag_tip || ignore_tips || player is null || !player.omniPlayer.CanShowTip() || !Owner.CanShowTip())
            return;
        if (TipFor(player) is { } dish)
            product_tip?.Show(dish);
        else
            UntipThis();
    }

    public void UntipThis() => product_tip?.Hide();

    /// <summary>
    /// Returns the dish that the cook would get in exchange for what they are holding. Null if there is none, or if the
    /// dish needs no ingredient.
    /// </summary>
    string? TipFor(Player player)
    {
        if (is_broken || !IsPokeable)
            return null;
        if (IsFree)
            return OutputIfInputNeeded(MatchProduction(player));
        if (state != MachineStates.Done)
            return null;
        return OutputIfInputNeeded(MatchGrabAndServe(player)) ?? FindExchange(player)?.Output;
    }

    static string? OutputIfInputNeeded(MachineSpotData.MachineProductionDTO? production) =>
        production is { Input: not "None" } ? production.Output : null;

    /// <summary>
    /// Called when a cook comes too early, and leaves without the dish. The timer grows to show the reason, and the
    /// cook shakes their head.
    /// </summary>
    void ShowTooEarly(Player player, float secondsLeft)
    {
        Signal("isPoke");
        Timer.ShowSecondsLeft(secondsLeft);
        player.face.SetProp("isWrong", 1);
        shake?.Kill(complete: true);
        shake = AniContent.PunchPosition(new(6, 0), .4f, vibrato: 7);
        Owner.PlayFx("ui-locked");
    }

    void RefreshTip() => ProductTipThis(tip_player);

    public void ShowSingleHelp(string code)
    {
        single_help = code;
        TutorialManager.Current?.ShowHelp(
            code,
            Object.Position + GetCenter(),
            check_save: false,
            show_in_tutorials: true
        );
    }

    void HideSingleHelp()
    {
        if (single_help.Length == 0)
            return;
        TutorialManager.Current?.HideHelp(single_help);
        single_help = "";
    }
}
