namespace Kettlorum.Game;

/// <summary>Clothes come out of a machine: the player is taken there from his wardrobe, and turns it once on the house.</summary>
public sealed class GuideElementGacha : GuideElement
{
    const int Way = 0, Turn = 1;
    const float ReadingSeconds = 3.5f, RoomSeconds = 1;

    Button btn_guide_gacha = null!, btn_guide_playgacha = null!;

    protected override void Created()
    {
        base.Created();
        btn_guide_gacha = ButtonOver(Way, OnClick);
        btn_guide_playgacha = ButtonOver(Turn, OnEnd);
        btn_guide_gacha.Interactable = btn_guide_playgacha.Interactable = false;
    }

    public override void Show() => Teach(WaySteps());

    IEnumerator<object?> WaySteps()
    {
        if (GachaManager.instance.Free_spins == 0) GachaManager.instance.AddFreeSpins(1, TrackingAnalManager.SOURCE_TUTO);
        o_holes[Way].Show(Pop, PopSeconds);
        yield return Wait.Seconds(ReadingSeconds);
        btn_guide_gacha.Interactable = true;
        Offer(Way);
    }

    public void OnClick()
    {
        btn_guide_gacha.Interactable = false;
        Hide();
        Teach(TurnSteps());
    }

    IEnumerator<object?> TurnSteps()
    {
        parent.ShowFakeLaca();
        ShopWindow.Current?.ShowGacha();
        yield return Wait.Seconds(RoomSeconds);
        parent.ChangeText("guide_gacha_turn", AdminFace.Expression.INFO_THUMBS_UP);
        o_holes[Turn].Show(Pop, PopSeconds);
        yield return Wait.Seconds(PopSeconds);
        btn_guide_playgacha.Interactable = true;
        Offer(Turn);
    }

    public void OnEnd()
    {
        GachaGame.Current?.spin_buttons.OnClick(GachaGameSpinButton.Free, is_FirstPlay: true);
        ButtonGacha.instance_scene?.ForceShow();
        End();
    }
}
