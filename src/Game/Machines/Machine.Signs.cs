namespace Kettlorum.Game.Machines;

/// <summary>What hovers over a machine: its clock, what it would give, and that it is broken.</summary>
public partial class Machine
{
    MachineTimer? mac_timer;
    MachineProductTip? product_tip;
    MachineBrokenTip? broken_tip;

    /// <summary>Who used it last, and is shown what he would get.</summary>
    Player? tip_player;

    /// <summary>Whether it shows tips at all.</summary>
    public bool flag_tip = true;

    /// <summary>Where dishes burn, nobody is told what he would get.</summary>
    bool ignore_tips;

    /// <summary>Null until the first cook has come too early.</summary>
    Tween? shudder;

    /// <summary>The lesson's help that is shown until it is used.</summary>
    string single_help = "";

    void HangSigns()
    {
        timer_pos.X -= BeyondRightEdge(timer_pos.X);
        var signs = MachineManager.instance;
        var place = Object.WorldPosition + Turned(timer_pos);
        mac_timer = signs.CreateTimer(place, timer_rot);
        product_tip = signs.CreateProductTip(place);
        broken_tip = signs.CreateBrokenTip(manualBroken ? Object.WorldPosition + broken_offset : place);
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

    /// <summary>What he would get for what he holds; null when he needs nothing for it, or gets nothing.</summary>
    string? TipFor(Player player)
    {
        if (is_broken || !IsPokeable)
            return null;
        if (IsFree)
            return Needing(MatchProduction(player));
        if (state != "done")
            return null;
        return Needing(MatchGrabAndServe(player)) ?? NextFor(player)?.Output;
    }

    static string? Needing(MachineSpotData.MachineProductionDTO? production) =>
        production is { Input: not "None" } ? production.Output : null;

    /// <summary>The cook has come too early, and goes again with empty hands: the clock shows why, and he shakes his head.</summary>
    void TellNotYet(Player player, float secondsLeft)
    {
        Signal("isPoke");
        Timer.TellNotYet(secondsLeft);
        player.face.SetProp("isWrong", 1);
        shudder?.Kill(complete: true);
        shudder = AniContent.PunchPosition(new(6, 0), .4f, vibrato: 7);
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
