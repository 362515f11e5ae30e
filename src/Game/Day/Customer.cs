namespace Kettlorum.Game;

/// <summary>A guest. So far he only walks.</summary>
public partial class Customer : Component
{
    public ObjectMove Move => Object.Need<ObjectMove>();

    /// <summary>What he came for is done.</summary>
    public void CompleteAction(float delay) => After(delay, Move.OnCompleteAction);
}
