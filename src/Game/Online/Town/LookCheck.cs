namespace Kettlorum.Game.Online;

/// <summary>Checks whether a look consists of clothes that exist.</summary>
static class LookCheck
{
    /// <summary>Returns what is wrong, or null if the look is valid.</summary>
    internal static string? FindError(List<(string Kind, string Name)> worn)
    {
        foreach (var (kind, name) in worn)
        {
            var id = Parser.StringToEnum<OutfitManager.OutfitId>(kind, out var isOne);
            if (!isOne || OutfitManager.instance.GetItem(id) is not { } closet)
                return $"there is no kind of clothes '{kind}'";
            if (name.Length > 0 && closet.GetSelection(name) is null)
                return $"there are no clothes '{name}'";
        }
        return null;
    }
}
