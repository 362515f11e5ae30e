namespace Kettlorum.Game;

/// <summary>The cook's wardrobe. So far it is empty.</summary>
public sealed partial class OutfitManager : OnePerGame<OutfitManager>
{
    /// <summary>What is worn where. The names stand in saves.</summary>
    public enum OutfitId
    {
        Skin_Boy, Eyes_Boy, Hair_Boy, Accesories_Boy, Suits_Boy, Hat_Boy,
        Skin_Girl, Eyes_Girl, Hair_Girl, Accesories_Girl, Suits_Girl, Hat_Girl,
        None,
    }

    /// <summary>Makes a piece the player's own.</summary>
    /// <param name="save">Notes it in the save store at once.</param>
    /// <returns>False when there is no such piece.</returns>
    public bool Collect(OutfitId item_id, string name, bool save) => false;
}
