namespace Kettlorum.Game.Maps;

/// <summary>A bubble that compares a chest with the next better one and sells it. One serves many chests, one after the other.</summary>
public sealed class UpgradeCollectView : Component
{
    const float Width = 330;

    /// <summary>What it takes above a chest, with the wallet over it.</summary>
    const float RoomAbove = 310;

    /// <summary>The side to which it opens.</summary>
    public required StagePosition Side { get; init; }

    UpgradeStageButtonCollect? upgradeCollect;
    Action? ConfimUpgradeAction;
    Action? OnEndViewAction;
    UiInfoButton? tooltip_current;
    Label txt_Cost_Upgrade = null!;

    RecollectManager.RecollectDTO Chest => upgradeCollect!.Chest;

    /// <param name="UC_Button">The chest that it explains from now on. The last one is told to let go.</param>
    /// <param name="onConfirmUpgrade">The better chest was paid for.</param>
    /// <param name="onEndView">It explains another one.</param>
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

    /// <summary>A press anywhere closes it. Keys and the wheel turn the page without one.</summary>
    protected override void LateStep()
    {
        if (
            tooltip_current is { IsShow: true }
            && Vector2.Distance(Object.WorldPosition, upgradeCollect!.Object.WorldPosition) > 1
        )
            tooltip_current.Hide();
    }

    /// <summary>Writes anew what it says.</summary>
    public void ConfigToolTip()
    {
        tooltip_current?.Object.Destroy();
        var home = Object.Child("tooltip");
        home.Box().Speech(Write, Width).Keep(out SceneObject cloud);
        // In the north there is only room below.
        var hangs =
            Side == StagePosition.bottom || View.Size.Y / 2 - upgradeCollect!.Object.WorldPosition.Y < RoomAbove;
        // The tail is at the lower left. On the other sides it must be seen in a mirror.
        cloud.Pivot = new(Side == StagePosition.left ? .9f : .1f, hangs ? 1 : 0);
        cloud.Children[0].Scale = new(Side == StagePosition.left ? -1 : 1, hangs ? -1 : 1);
        if (hangs)
        {
            var room = cloud.Need<ColumnLayout>();
            room.Padding = room.Padding with { Top = room.Padding.Bottom, Bottom = room.Padding.Top };
        }
        // Below the north lies the shelf, below the first cafe the button of its day.
        cloud.Y =
            Side == StagePosition.bottom ? -44
            : hangs ? -24
            : 24;
        tooltip_current = home.Add(new UiInfoButton { cloud = cloud });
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
        // What comes in, with its time, and what goes in.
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
            .Keep(out txt_Cost_Upgrade);
    }

    /// <param name="label">In how much time; empty for what is always so.</param>
    static void Compare(Box box, string icon, string label, int now, int next) =>
        box.Row(
            row =>
                row.Gap(8)
                    .Picture(icon, 30)
                    .Text($"{label}", 18)
                    .Push()
                    .Picture("coin", 24)
                    .Text($"{Numbers.Say(now)}", 20)
                    .Picture("arrow", 20)
                    .Display($"{Numbers.Say(next)}", 24, isGain: true)
                    .Gap(8),
            height: 34
        );

    public void OnClick(string action)
    {
        // A second press meets a bubble on its way out, which still tells the price of the first.
        if (action != "Confirm_Upgrade" || Chest.IsMaxed || tooltip_current is not { IsShow: true })
            return;
        var price = new CurrencySTO(CurrencyId.Gems, Chest.levels[Chest.Level + 1].cost_to_upgrade);
        if (
            Till.Sell(
                $"chest-{upgradeCollect!.stage_id}",
                TrackingAnalManager.SINK_MAP_CHEST,
                new Price(price, txt_Cost_Upgrade),
                () => ConfimUpgradeAction?.Invoke()
            )
        )
            tooltip_current?.Hide();
    }
}
