namespace Kettlorum.Game.Lessons;

/// <summary>
/// When the player is running out of gems, points to the plus button beside the number of gems. Pressing it opens the
/// corner shop, which sells gems.
/// </summary>
public sealed class GuideElementNewShopPack : GuideElement
{
    const float ReadingSeconds = .8f;

    Button btn_store = null!;

    protected override void Created()
    {
        base.Created();
        btn_store = ButtonOver(0, OnClick);
        btn_store.Interactable = false;
    }

    public override void Show() => RunSteps(Steps());

    IEnumerator<object?> Steps()
    {
        o_holes[0].Show(HoleStartScale, PopSeconds);
        yield return Wait.Seconds(ReadingSeconds);
        btn_store.Interactable = true;
        Offer(0);
    }

    public void OnClick()
    {
        btn_store.Interactable = false;
        MallerManager.instance.ShowShopMaller(ShopPacksCategory.Main);
        End();
    }
}
