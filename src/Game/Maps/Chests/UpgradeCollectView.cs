namespace Kettlorum.Game.Maps;

/// <summary>
/// A bubble that compares a chest with its next upgrade, and sells the upgrade. It's shared by many chests, one at a
/// time.
/// </summary>
public sealed class UpgradeCollectView : Component
{
    const float Width = 330;

    /// <summary>
    /// The space that the bubble needs above a chest. This includes room for the wallet at the top of the window.
    /// </summary>
    const float RoomAbove = 310;

    /// <summary>The side to which the bubble opens.</summary>
    public required StagePosition Side { get; init; }

    UpgradeStageButtonCollect? upgradeCollect;
    Action? ConfimUpgradeAction;
    Action? OnEndViewAction;
    UiInfoButton? tooltip_current;
    Label txt_Cost_Upgrade = null!;

    RecollectManager.RecollectDTO Chest => upgradeCollect!.Chest;

    /// <param name="UC_Button">The chest that the bubble explains from now on.</param>
    /// <param name="onConfirmUpgrade">Called when the upgrade has been paid for.</param>
    /// <param name="onEndView">Called when the bubble is needed for another chest.</param>
    public void ConfigView(UpgradeStageButtonCollect UC_Button, Action onConfirmUpgrade, Action onEndView)
    {
        OnEndViewAction?.Invoke();
        upgradeCollect = UC_Button;
        ConfimUpgradeAction = onConfirmUpgrade;
        OnEndViewAction = onEndView;
        ConfigToolTip();
    }

    internal void Open()
    {
        Object.WorldPosition = upgradeCollect!.Object.WorldPosition;
        tooltip_current?.OnClick();
    }

    /// <summary>
    /// Closes the bubble when its chest has moved away. A press anywhere closes the bubble anyway, but the player can
    /// also turn the page with the arrow keys or the mouse wheel.
    /// </summary>
    protected override void LateStep()
    {
        if (
            tooltip_current is { IsShow: true }
            && Vector2.Distance(Object.WorldPosition, upgradeCollect!.Object.WorldPosition) > 1
        )
            tooltip_current.Hide();
    }

    /// <summary>Builds the bubble again with the current content.</summary>
    public void ConfigToolTip()
    {
        tooltip_current?.Object.Destroy();
        var tooltip = Object.AddChild("tooltip");
        tooltip.Box().Speech(Write, Width).Get(out SceneObject cloud);
        // Near the upper edge of the window, there's only room below the chest.
        var hangs =
            Side == StagePosition.bottom || View.Size.Y / 2 - upgradeCollect!.Object.WorldPosition.Y < RoomAbove;
        // The picture has its tail at the lower left, so it's mirrored for the other directions.
        cloud.Pivot = new(Side == StagePosition.left ? .9f : .1f, hangs ? 1 : 0);
        cloud.Children[0].Scale = new(Side == StagePosition.left ? -1 : 1, hangs ? -1 : 1);
        if (hangs)
        {
            var layout = cloud.GetRequired<ColumnLayout>();
            layout.Padding = layout.Padding with { Top = layout.Padding.Bottom, Bottom = layout.Padding.Top };
        }
        // The vertical distance between the chest and the bubble. A bubble that hangs down stays close to its chest, so
        // that it ends above the row of round buttons. Below the first cafe's chest, the distance leaves room for the
        // button with the next day.
        cloud.Y =
            Side == StagePosition.bottom ? -44
            : hangs ? -24
            : 24;
        tooltip_current = tooltip.Add(new UiInfoButton { cloud = cloud });
    }

    void Write(Box box)
    {
        if (Chest.IsMaxed)
        {
            box.Text("chest_best", 19);
            return;
        }
        var now = Chest.LevelData;
        var next = Chest.levels[Chest.Level + 1];
        box.Text(new("chest_title", ("[0]", $"{Chest.Level + 1}")), 20).Text("chest_about", 17);
        // The first row shows the time between two payments, and compares their amounts. The second row compares the
        // capacity.
        Compare(
            box,
            "clock",
            LocalizationManager.instance.GetTimeLength(now.cooldown),
            (int)now.recollect_value,
            (int)next.recollect_value
        );
        Compare(
            box,
            "interface/prize/chest-wood-closed",
            "",
            (int)now.recollect_max_value,
            (int)next.recollect_max_value
        );
        box.Button($"{next.cost_to_upgrade}", () => OnClick("Confirm_Upgrade"), Tone.Green, "gem", height: 50)
            .Named("upgrade")
            .Get(out txt_Cost_Upgrade);
    }

    /// <param name="label">How often the income is paid, or empty for the capacity.</param>
    static void Compare(Box box, string icon, string label, int now, int next) =>
        box.Row(
            row =>
                row.Gap(8)
                    .Picture(icon, 30)
                    .Text($"{label}", 18)
                    .Spring()
                    .Picture("coin", 24)
                    .Text($"{Numbers.Format(now)}", 20)
                    .Picture("arrow", 20)
                    .Display($"{Numbers.Format(next)}", 24, isGain: true)
                    .Gap(8),
            height: 34
        );

    public void OnClick(string action)
    {
        // A second press can hit the bubble while it's closing. It would buy yet another upgrade, whose price the
        // player hasn't seen.
        if (action != "Confirm_Upgrade" || Chest.IsMaxed || tooltip_current is not { IsShow: true })
            return;
        var price = new CurrencySTO(CurrencyId.Gems, Chest.levels[Chest.Level + 1].cost_to_upgrade);
        if (
            Checkout.Sell(
                $"chest-{upgradeCollect!.stage_id}",
                TrackingAnalManager.SINK_MAP_CHEST,
                new Price(price, txt_Cost_Upgrade),
                () => ConfimUpgradeAction?.Invoke()
            )
        )
            tooltip_current?.Hide();
    }
}
