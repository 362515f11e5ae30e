namespace Kettlorum.Game.Prizes;

/// <summary>Draws the player's cook performing a dance, in the clothes that the cook is wearing.</summary>
static class DancePicture
{
    /// <param name="isStill">If true, shows only the dance's most recognisable pose instead of the animation.</param>
    internal static void Build(SceneObject root, DanceLevelDTO dance, bool isStill = false)
    {
        var gender = GenderManager.instance.GenderId;
        // These positions leave room for jumps, which must not be cut off at the top of the window.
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
