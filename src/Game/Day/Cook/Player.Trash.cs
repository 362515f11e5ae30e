namespace Kettlorum.Game.Day;

/// <summary>Hints that show a new player what the bin is for.</summary>
public sealed partial class Player
{
    /// <summary>
    /// For how many seconds the cook must hold two dishes that nobody is waiting for, before the hint about the bin is
    /// shown.
    /// </summary>
    const float HelpDelaySeconds = 5;

    /// <summary>True until the hint about full hands has been shown for this cook.</summary>
    bool flag_trash_help = true;

    /// <summary>True while the cook holds two or more dishes.</summary>
    bool count_trash_help;

    /// <summary>How long the cook has held two or more dishes that nobody is waiting for, in seconds.</summary>
    float grab_t;

    public bool hand_is_burned;

    /// <summary>True while the hint about burnt dishes is on the screen.</summary>
    bool flag_trash_burned;

    protected override void Step()
    {
        if (!flag_trash_help || !count_trash_help || IsWanted)
            return;
        grab_t += Time.Delta;
        if (grab_t < HelpDelaySeconds)
            return;
        flag_trash_help = false;
        if (AboveTrashCan is { } position)
            TutorialManager.Current?.ShowHelp("help_trash", position, check_save: false);
    }

    /// <summary>
    /// True if a guest is waiting for one of the dishes in the cook's hands, which then doesn't belong in the bin.
    /// </summary>
    bool IsWanted =>
        Array.Exists(
            Carry.PeekProducts(),
            held =>
                WorldIso
                    .instance.GetPokes()
                    .OfType<SlotDesk>()
                    .Any(desk => desk.omni_player == omniPlayer && desk.Missing.Contains(held.Id))
        );

    /// <summary>Called when the number of dishes in the cook's hands changes.</summary>
    public void UpdateCarryCount(int count)
    {
        face.SetProp("carry_qua", count);
        count_trash_help = count >= 2;
        if (!count_trash_help)
        {
            grab_t = 0;
            TutorialManager.Current?.HideHelp("help_trash");
        }
        MachineManager.ProductTipThis(this);
        omniPlayer.TrackUseHands(count);
        hand_is_burned = Array.Exists(Carry.Inventory, static hand => hand.Product is { burnt: true });
        ShowBurnedHelp(hand_is_burned);
    }

    void ShowBurnedHelp(bool show)
    {
        if (show && !flag_trash_burned && AboveTrashCan is { } position)
            TutorialManager.Current?.ShowHelp(
                "help_burned_trash",
                position,
                check_save: false,
                show_even_if_disabled: true,
                pooling: true
            );
        else if (!show)
            TutorialManager.Current?.HideHelp("help_burned_trash");
        flag_trash_burned = show;
    }

    /// <summary>
    /// Where to show a hint about the bin. Null if there is no bin, or if the day is lost as soon as the cook uses it.
    /// </summary>
    Vector2? AboveTrashCan =>
        !omniPlayer.HasModifier(ModifierIds.Trashless) && WorldIso.Current?.GetPoke("deco-trash") is { } trashCan
            ? trashCan.Object.Position + trashCan.GetCenter() + new Vector2(0, 10)
            : null;
}
