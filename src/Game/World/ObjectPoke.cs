namespace Kettlorum.Game;

/// <summary>Something on the floor that a walker can be sent to, to use it. So far it only knows whose it is.</summary>
public class ObjectPoke : Component
{
    /// <summary>A walker's owner: the cook, a guest.</summary>
    public interface IPokeCaster
    {
        /// <summary>Whether the walker turns to the object.</summary>
        bool EvalPokeObject(ObjectMove.ActionDTO action);

        /// <summary>Uses the object, which lets the walker go on by <see cref="ObjectMove.OnCompleteAction"/>.</summary>
        void PokeObject(ObjectMove.ActionDTO action);
    }

    public OmniPlayer? omni_player { get; set; }
}
