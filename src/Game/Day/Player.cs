namespace Kettlorum.Game;

/// <summary>A cook. So far he only walks.</summary>
public partial class Player : Component
{
    public ObjectMove Move => Object.Need<ObjectMove>();

    /// <summary>What he came for is done.</summary>
    public void CompleteAction(float delay) => After(delay, Move.OnCompleteAction);
}
