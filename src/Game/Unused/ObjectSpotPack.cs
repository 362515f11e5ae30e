namespace Kettlorum.Game.Unused;

/// <summary>Shows the arrangement of the map that asks for most of what the player has built.</summary>
public sealed class ObjectSpotPack : Component
{
    public sealed class ObjectSpotPackDTO
    {
        public SpotId[] spots_required = [];

        /// <summary>Count in place of the enumeration.</summary>
        public string[]? string_spots_required;

        public required SceneObject spot_pack;

        public IReadOnlyList<string> SpotsRequired =>
            string_spots_required ?? [.. spots_required.Select(static spot => $"{spot}")];
    }

    public ObjectSpotPackDTO[] spot_packs = [];

    protected override void Created() =>
        // Of several that ask for as many, the first.
        spot_packs
            .Where(static pack => pack.SpotsRequired.All(IsBuilt))
            .MaxBy(static pack => pack.SpotsRequired.Count)
            ?.spot_pack.Active = true;

    static bool IsBuilt(string spot) => SpotManager.instance.GetItem(spot)?.GetLevel() is not (null or 0);
}
