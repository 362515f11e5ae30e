namespace Kettlorum.Game.Maps;

/// <summary>
/// Contains the bubbles that explain chests, and is drawn above the map. There's one bubble for each direction: left,
/// right and down.
/// </summary>
public sealed class UpgradeCollectControl : OnePerScene<UpgradeCollectControl>
{
    readonly Dictionary<StagePosition, UpgradeCollectView> views = [];

    protected override void Created()
    {
        foreach (var side in new[] { StagePosition.left, StagePosition.right, StagePosition.bottom })
            views.Add(side, Object.AddChild($"{side}").Add(new UpgradeCollectView { Side = side }));
    }

    /// <summary>Returns null if no bubble opens in this direction.</summary>
    public UpgradeCollectView? GetUpgradeView(StagePosition slot) => views.GetValueOrDefault(slot);
}
