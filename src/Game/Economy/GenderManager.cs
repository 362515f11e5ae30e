namespace Kettlorum.Game;

/// <summary>Who the player's cook is. So far it only knows whether that was chosen, which is how the game tells a new player.</summary>
public sealed class GenderManager : OnePerGame<GenderManager>
{
    public bool HasGender => SaveManager.instance.GetDataString("gender").Length > 0;
}
