namespace Kettlorum.Game.Unused;

/// <summary>
/// Shows one of several layouts. Of those whose spots have all been built, it's the one that requires the most spots.
/// </summary>
public sealed class ObjectSpotPack : Component
{
    public sealed class ObjectSpotPackDTO
    {
        public SpotId[] spots_required = [];

        /// <summary>If set, it replaces <see cref="spots_required"/>.</summary>
        public string[]? string_spots_required;

        public required SceneObject spot_pack;

        public IReadOnlyList<string> SpotsRequired =>
            string_spots_required ?? [.. spots_required.Select(static spot => $"{spot}")];
    }

    public ObjectSpotPackDTO[] spot_packs = [];

    protected override void Created() =>
        // If several layouts require the same number of spots, the first is used.
        spot_packs
            .Where(static pack => pack.SpotsRequired.All(IsBuilt))
            .MaxBy(static pack => pack.SpotsRequired.Count)
            ?.spot_pack.Active = true;

    static bool IsBuilt(string spot) => SpotManager.instance.GetItem(spot)?.GetLevel() is not (null or 0);
}
