namespace Kettlorum.Game.Maps;

/// <summary>Lies over the map and has the bubbles that explain chests: one for each side on which there is room.</summary>
public sealed class UpgradeCollectControl : OnePerScene<UpgradeCollectControl>
{
    readonly Dictionary<StagePosition, UpgradeCollectView> views = [];

    protected override void Created()
    {
        foreach (var side in new[] { StagePosition.left, StagePosition.right, StagePosition.bottom })
            views.Add(side, Object.Child($"{side}").Add(new UpgradeCollectView { Side = side }));
    }

    /// <summary>Null for a chest that does not explain itself.</summary>
    public UpgradeCollectView? GetUpgradeView(StagePosition slot) => views.GetValueOrDefault(slot);
}
