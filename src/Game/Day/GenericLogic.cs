namespace Kettlorum.Game;

/// <summary>What happens in a level. So far it only runs or not.</summary>
public partial class GenericLogic : OnePerScene<GenericLogic>
{
    public bool is_game_running;
    public virtual bool IsRunning => is_game_running;
}
