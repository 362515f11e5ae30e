namespace Kettlorum.Game.Unused;

/// <summary>
/// The place to read a platform's own key bindings. No platform offers any yet, so the game always uses those of
/// <see cref="Keys"/>.
/// </summary>
public sealed class InputMappingManager : OnePerGame<InputMappingManager>
{
    public static InputMappingManager Instance => OneOrNew(static () => new());

    public void Init() { }
}

/// <summary>Would tell the platform which key bindings the game has.</summary>
public sealed class MyInputMappingProvider;
