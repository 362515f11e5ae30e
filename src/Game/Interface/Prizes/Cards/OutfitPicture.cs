namespace Kettlorum.Game;

/// <summary>A piece of clothing on somebody with the skin of the player's cook: all of him for a suit, only his head for a hat.</summary>
static class OutfitPicture
{
    internal static void Build(SceneObject root, OutfitLevelDTO item)
    {
        var isBoy = $"{item.id}".EndsWith("_Boy", StringComparison.Ordinal);
        var isSuit = item.id is OutfitManager.OutfitId.Suits_Boy or OutfitManager.OutfitId.Suits_Girl;
        (root.Y, root.Scale) = isSuit ? (-33, new Vector2(.62f)) : (-78, new(1.05f));
        var model = root.Add(new Puppet(isBoy ? "boy" : "girl") { HasShadow = false });
        if (OutfitManager.instance.GetItem(isBoy ? OutfitManager.OutfitId.Skin_Boy : OutfitManager.OutfitId.Skin_Girl)?.GetSelection() is { } skin) model.Wear(skin.wear);
        model.Wear(item.wear);
        model.Play("idle");
    }
}
