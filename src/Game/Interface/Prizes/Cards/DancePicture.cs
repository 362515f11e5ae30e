namespace Kettlorum.Game;

/// <summary>A dance, danced by the player's cook in his own clothes.</summary>
static class DancePicture
{
    internal static void Build(SceneObject root, DanceLevelDTO dance)
    {
        var gender = GenderManager.instance.GenderId;
        (root.Y, root.Scale) = (-33, new(.62f));
        var cook = root.Add(new Puppet(gender == GenderId.Male ? "boy" : "girl") { HasShadow = false });
        foreach (var slot in OutfitManager.SlotsOf(gender))
            if (OutfitManager.instance.GetItem(slot)?.GetSelection() is { } worn) cook.Wear(worn.wear);
        cook.Play($"cheer-{dance.victory_pose}");
    }
}
