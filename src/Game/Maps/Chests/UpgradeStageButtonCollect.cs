namespace Kettlorum.Game.Maps;

/// <summary>The level of a cafe's chest, and its upgrades.</summary>
public sealed class UpgradeStageButtonCollect : Component
{
    const float ScaleSeconds = .4f;

    /// <summary>The colours of a chest, by its level.</summary>
    static readonly string[] faces = ["wood", "sky", "gold", "violet"];

    public required StageId stage_id { get; init; }

    /// <summary>The side to which the bubble that explains the chest opens.</summary>
    public required StagePosition UC_location { get; init; }

    public required StageButtonCollect button_collect { get; init; }
    public required Sprite face { get; init; }

    /// <summary>
    /// The bubble that explains this chest. Null until the player presses the chest, and again once the bubble explains
    /// another chest.
    /// </summary>
    UpgradeCollectView? upgradeView;

    internal RecollectManager.RecollectDTO Chest => button_collect.Recollect;

    protected override void Started()
    {
        button_collect.ConfigUpgradeButtonCollect(this);
        ReSkinChest();
    }

    /// <summary>Updates the picture. The chest is open if there's enough in it to be emptied.</summary>
    public void ReSkinChest() =>
        face.Show(
            $"interface/prize/chest-{faces[Math.Min(Chest.Level, faces.Length - 1)]}-{(Chest.CanCollect ? "open" : "closed")}"
        );

    public void OnClick(string action)
    {
        if (action != "Upgrade")
            return;
        if (upgradeView is null)
        {
            upgradeView = UpgradeCollectControl.instance.GetUpgradeView(UC_location);
            upgradeView?.ConfigView(this, ConfirmUpgrade, EndView);
        }
        upgradeView?.Open();
    }

    /// <summary>Called when the upgrade has been paid for.</summary>
    void ConfirmUpgrade()
    {
        Chest.UpgradeLevel();
        button_collect.Jump(
            ScaleSeconds,
            () =>
            {
                SoundManager.instance.PlayFx("ui-chest-prize-open");
                button_collect.UpdateTime();
                upgradeView?.ConfigToolTip();
            }
        );
    }

    void EndView() => upgradeView = null;
}
