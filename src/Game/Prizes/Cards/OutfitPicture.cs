namespace Kettlorum.Game.Prizes;

/// <summary>A piece of clothing on somebody with the skin of the player's cook: all of him for a suit, only his head for a hat.</summary>
static class OutfitPicture
{
    /// <summary>How high a cook's chest is above the floor.</summary>
    const float Chest = 34;

    const float Margin = 3;
    const float LargestHead = 1.05f;

    /// <summary>Shows it in a window of its own: of a hat, only the head below it is seen.</summary>
    internal static void Frame(SceneObject place, OutfitLevelDTO item, float height)
    {
        place.Size = new(height * 1.1f, height);
        place.Add<ClipGroup>();
        Build(place.Child("cook"), item, height);
    }

    /// <param name="root">The middle of the window in which he is seen.</param>
    /// <param name="item">He wears it.</param>
    /// <param name="height">Of that window. The highest hat fits into it.</param>
    internal static void Build(SceneObject root, OutfitLevelDTO item, float height)
    {
        var isBoy = $"{item.id}".EndsWith("_Boy", StringComparison.Ordinal);
        var isSuit = item.id is OutfitManager.OutfitId.Suits_Boy or OutfitManager.OutfitId.Suits_Girl;
        var model = root.Add(new Puppet(isBoy ? "boy" : "girl") { HasShadow = false });
        if (
            OutfitManager
                .instance.GetItem(isBoy ? OutfitManager.OutfitId.Skin_Boy : OutfitManager.OutfitId.Skin_Girl)
                ?.GetSelection() is
            { } skin
        )
            model.Wear(skin.wear);
        model.Wear(item.wear);
        model.Play("idle");
        var foot = isSuit ? 0 : Chest;
        var scale = Math.Min(LargestHead, (height - 2 * Margin) / (model.Top - foot));
        root.Y = height / 2 - Margin - model.Top * scale;
        root.Scale = new(scale);
    }
}
