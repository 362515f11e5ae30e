namespace Kettlorum.Game.Prizes;

/// <summary>
/// Draws a piece of clothing on a figure that has the skin of the player's cook. A suit is shown on the whole figure,
/// anything else only on its head.
/// </summary>
static class OutfitPicture
{
    /// <summary>The height of the figure's chest above the floor.</summary>
    const float Chest = 34;

    const float Margin = 3;
    const float MaxScale = 1.05f;

    /// <summary>Draws the figure in a clipped window, so that only the head is visible below a hat.</summary>
    internal static void Frame(SceneObject root, OutfitLevelDTO item, float height)
    {
        root.Size = new(height * 1.1f, height);
        root.Add<ClipGroup>();
        Build(root.AddChild("cook"), item, height);
    }

    /// <param name="root">An object at the centre of the window. The figure is added to it.</param>
    /// <param name="height">The height of the window. Even the tallest hat fits into it.</param>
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
        var bottom = isSuit ? 0 : Chest;
        var scale = Math.Min(MaxScale, (height - 2 * Margin) / (model.Top - bottom));
        root.Y = height / 2 - Margin - model.Top * scale;
        root.Scale = new(scale);
    }
}
