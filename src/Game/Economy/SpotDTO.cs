namespace Kettlorum.Game;

/// <summary>A machine, or another thing in a cafe that can be improved.</summary>
public sealed partial class SpotDTO(string id)
{
    public string Id => id;
}
