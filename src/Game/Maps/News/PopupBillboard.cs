namespace Kettlorum.Game.Maps;

/// <summary>The newspaper: its list of articles at the left of the fold, and the selected one at the right.</summary>
public sealed class PopupBillboard : UiPopup
{
    /// <summary>Pass this to <see cref="OnClick"/> to close the newspaper and all popups below it.</summary>
    public const string ButtonBillAction = "ButtonBillAction";

    bool forceClosePopups;

    public PopupBillboard() => exit_id = "exit";

    public BillContainer billContainer { get; private set; } = null!; // Set in Created.

    protected override void Created()
    {
        Object.Add(new HudBalanceOverrider { canvas_visibility = HudBalanceOverrider.OverrideMode.Hide });
        base.Created();
        Object.DimScreen();
        var paper = Object.AddChild("paper");
        paper.Picture("interface/news/paper", 0, 4, -15);
        billContainer = paper.Add(new BillContainer());
        paper.Picture("interface/news/cup", 150, 468, -224);
        paper.Box().Round(Pieces.Kit + "close", () => OnClick("exit"), Tone.Red, 56).Named("close").At(511, 257);
    }

    protected override void Started()
    {
        base.Started();
        BillboardManager.instance.Open();
        Object.Find("paper")!.AnimateOpening();
        Enter();
        SoundManager.instance.PlayFx("ui-popup-open");
    }

    public override void OnClick(string id)
    {
        if (GetState() is EXITING or EXITED)
            return;
        SoundManager.instance.PlayFx("ui-click");
        forceClosePopups = id == ButtonBillAction;
        Exit();
    }

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name != EXITED)
            return;
        if (forceClosePopups)
            PopupManager.instance.ForceDestroyPopups();
        ByeBye();
    }
}
