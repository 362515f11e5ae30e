namespace Kettlorum.Game;

/// <summary>Tells friends what the player is proud of. So far it only knows what that is.</summary>
public sealed class SocialManager : OnePerGame<SocialManager>
{
    /// <summary>The name of the dish that was learned last, as a text's identifier.</summary>
    public string LastLernedRecipeLoc = "";

    /// <summary>The day that was finished last, and its money.</summary>
    public int LastPlayedDay, LastPlayedScore;

    public void Init() { }
}
