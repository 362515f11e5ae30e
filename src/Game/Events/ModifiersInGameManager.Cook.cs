namespace Kettlorum.Game;

/// <summary>What may befall a cook and all that he carries.</summary>
public sealed partial class ModifiersInGameManager
{
    /// <summary>Of a cook who has shrunk.</summary>
    public float size_player = .6f;

    /// <summary>Over a dish that has grown. Null while no prank needs it.</summary>
    public Template? radioactive_fx;

    /// <summary>The clothes of a cook who has turned into a zombie.</summary>
    /// <param name="gender">"boy" or "girl".</param>
    public static string ZombieSuitId(string gender) => $"suit_{gender}_zombie";
}
