/*
 * Resolves a name with the inherited Find and logs an error before giving null if it's nowhere;
 * once indexed, a changed prefabs list needs Init again.
 */
namespace Kettlorum.Game.Core;

/// <summary>Finds the templates of objects by name.</summary>
public sealed class PrefabDict : NamedDict<PrefabDict, PrefabDict.PrefabDictDTO>
{
    public sealed record PrefabDictDTO(string name, Template prefab) : NamedEntry(name);

    public List<PrefabDictDTO> prefabs = [];

    private protected override List<PrefabDictDTO> Entries => prefabs;

    public Template? GetPrefab(string name)
    {
        var found = Find(name);
        if (found is null)
            MyLogger.LogError($"{name} not found in {Object.Name}");
        return found?.prefab;
    }
}
