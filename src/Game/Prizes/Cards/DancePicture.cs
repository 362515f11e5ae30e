namespace Kettlorum.Game.Prizes;

/// <summary>A dance, danced by the player's cook in his own clothes.</summary>
static class DancePicture
{
    /// <param name="isStill">Only the pose by which one knows it.</param>
    internal static void Build(SceneObject root, DanceLevelDTO dance, bool isStill = false)
    {
        var gender = GenderManager.instance.GenderId;
        // A jump must not end above the window.
        (root.Y, root.Scale) = isStill ? (-44, new Vector2(.57f)) : (-33, new Vector2(.62f));
        var cook = root.Add(new Puppet(gender == GenderId.Male ? "boy" : "girl") { HasShadow = false });
        foreach (var slot in OutfitManager.SlotsOf(gender))
            if (OutfitManager.instance.GetItem(slot)?.GetSelection() is { } worn)
                cook.Wear(worn.wear);
        var motion = $"cheer-{dance.victory_pose}";
        if (isStill)
            cook.Hold(motion, dance.key_pose);
        else
            cook.Play(motion);
    }
}
