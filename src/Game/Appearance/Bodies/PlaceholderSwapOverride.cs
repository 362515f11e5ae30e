namespace Kettlorum.Game.Appearance;

/// <summary>Lets one kind of clothing change how the whole body is drawn, as skins do.</summary>
public sealed class PlaceholderSwapOverride(string override_id, OutfitManager.OutfitId outfitId) : Component
{
    /// <summary>The puppet on the same object. Null until it's first needed.</summary>
    Puppet? lib;

    public void Override(string poolId)
    {
        lib ??= Get<Puppet>();
        if (lib is null)
            MyLogger.LogWarning($"{Object.Path} has no Puppet, so its skin can't be changed.");
        else if (PlaceholderManager2.instance.GetSwapOverrideAsset(poolId, outfitId, override_id)?.libAsset is { } look)
            lib.Wear(look);
    }
}
