namespace Kettlorum.Game;

/// <summary>A piece of clothing on somebody whom it suits: all of him for a suit, only his head for a hat.</summary>
static class OutfitPicture
{
    internal static void Build(SceneObject root, OutfitLevelDTO item)
    {
        var isBoy = $"{item.id}".EndsWith("_Boy", StringComparison.Ordinal);
        var isSuit = item.id is OutfitManager.OutfitId.Suits_Boy or OutfitManager.OutfitId.Suits_Girl;
        (root.Y, root.Scale) = isSuit ? (-33, new Vector2(.62f)) : (-78, new(1.05f));
        var model = root.Add(new Puppet(isBoy ? "boy" : "girl") { HasShadow = false });
        model.Wear(item.wear);
        model.Play("idle");
    }
}
