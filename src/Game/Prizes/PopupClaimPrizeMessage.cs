namespace Kettlorum.Game.Prizes;

/// <summary>Shows a message before the prizes. The chest trembles until the player opens it.</summary>
public sealed class PopupClaimPrizeMessage : PopupClaimPrize
{
    SceneObject cg_message = null!;
    SceneObject cg_show = null!;
    Label txt_message = null!;

    /// <summary>
    /// True once the button has been shown. Prevents it from being shown again, because the chest raises "landed" again
    /// if its animation restarts.
    /// </summary>
    bool flag_show_btn;

    protected override void Created()
    {
        base.Created();
        Object
            .Box()
            .Speech($" ", 420, 22)
            .Named("message")
            .At(140, 40)
            .Get(out cg_message)
            .Get(out txt_message)
            .Next("btn_show", () => OnClick("show"), icon: "chest-open", height: 76, width: 280)
            .PressableAtOnce()
            .Named("show")
            .At(0, -266)
            .Get(out cg_show);
        Hide(cg_show);
    }

    /// <summary>Makes the back key first open the chest, and then take the prizes.</summary>
    public PopupClaimPrizeMessage() => exit_id = "show";

    /// <param name="message">A text id, or a text in the player's language.</param>
    public void SetMessage(Words message) => txt_message.Text = $"{message}";

    protected override void OpenChest() => ShowChest(open: false, shake: true);

    protected override void OnAnimationEvent(string id, string event_id)
    {
        base.OnAnimationEvent(id, event_id);
        if (id != chest_id || event_id != "landed" || flag_show_btn)
            return;
        flag_show_btn = true;
        Offer(cg_show, true);
        cg.Interactable = true;
    }

    public override void OnClick(string id)
    {
        base.OnClick(id);
        if (id != "show")
            return;
        exit_id = claim;
        cg.Interactable = false;
        Offer(cg_show, false);
        cg_message.FadeTo(0, FadeSeconds);
        selected_chest?.SetBool("open", true);
        ThrowCards();
        SoundManager.instance.PlayFx("ui-click");
    }
}
