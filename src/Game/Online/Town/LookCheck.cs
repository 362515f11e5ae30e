namespace Kettlorum.Game.Online;

/// <summary>Checks whether a look consists of clothes that exist.</summary>
static class LookCheck
{
    /// <summary>Returns what is wrong, or null if the look is valid.</summary>
    internal static string? FindError(List<(string Kind, string Name)> clothes)
    {
        foreach (var (kind, name) in clothes)
        {
            var id = Parser.StringToEnum<OutfitManager.OutfitId>(kind, out var isKnown);
            if (!isKnown || OutfitManager.instance.GetItem(id) is not { } closet)
                return $"there is no kind of clothes '{kind}'";
            if (name.Length > 0 && closet.GetSelection(name) is null)
                return $"there are no clothes '{name}'";
        }
        return null;
    }
}
