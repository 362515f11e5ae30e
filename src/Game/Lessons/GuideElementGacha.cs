namespace Kettlorum.Game.Lessons;

/// <summary>
/// Takes the player from the wardrobe to the capsule machine, which contains clothes, and pays for the first turn.
/// </summary>
public sealed class GuideElementGacha : GuideElement
{
    const int MachineButton = 0;
    const int SpinButton = 1;
    const float LookSeconds = .5f;
    const float ReadingSeconds = 1;
    const float RoomSeconds = 1;

    Button btn_guide_gacha = null!;
    Button btn_guide_playgacha = null!;

    /// <summary>True if the capsule machine's popup could be loaded. Null until that is known.</summary>
    bool? popup_loaded;

    protected override void Created()
    {
        base.Created();
        btn_guide_gacha = ButtonOver(MachineButton, OnClick);
        btn_guide_playgacha = ButtonOver(SpinButton, OnEnd);
        btn_guide_playgacha.Object.Add<Glowing>();
        btn_guide_gacha.Interactable = btn_guide_playgacha.Interactable = false;
        PopupManager.instance.LoadPopup(PopupId.GachaGame, isLoaded => popup_loaded = isLoaded);
    }

    internal override void GrantPresents()
    {
        if (GachaManager.instance.Free_spins == 0)
            GachaManager.instance.AddFreeSpins(1, TrackingAnalManager.SOURCE_TUTO);
    }

    internal override void BreakOff() => ButtonGacha.instance_scene?.ForceShow();

    public override void Show() => RunSteps(OpenSteps());

    IEnumerator<object?> OpenSteps()
    {
        yield return Wait.Seconds(LookSeconds);
        o_holes[MachineButton].Show(HoleStartScale, PopSeconds);
        yield return Wait.Seconds(ReadingSeconds);
        yield return Wait.Until(() => popup_loaded is not null);
        if (popup_loaded == false)
        {
            End(); // Without the machine there's nothing to show.
            yield break;
        }
        btn_guide_gacha.Interactable = true;
        Offer(MachineButton);
    }

    public void OnClick()
    {
        btn_guide_gacha.Interactable = false;
        Hide();
        RunSteps(SpinSteps());
    }

    IEnumerator<object?> SpinSteps()
    {
        parent.ShowFakeLaca();
        ShopWindow.Current?.ShowGacha();
        yield return Wait.Seconds(RoomSeconds);
        parent.ChangeText("guide_gacha_turn", AdminFace.Expression.INFO_THUMBS_UP);
        o_holes[SpinButton].Show(HoleStartScale, PopSeconds);
        yield return Wait.Seconds(PopSeconds);
        btn_guide_playgacha.Interactable = true;
        Offer(SpinButton);
    }

    public void OnEnd()
    {
        GachaGame.Current?.spin_buttons.OnClick(GachaGameSpinButton.Free, is_FirstPlay: true);
        ButtonGacha.instance_scene?.ForceShow();
        End();
    }
}
