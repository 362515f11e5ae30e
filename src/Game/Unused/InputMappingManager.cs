namespace Kettlorum.Game.Unused;

/// <summary>Where a platform's own choice of keys would be asked for. Until one offers that, the keys are those of <see cref="Keys"/>.</summary>
public sealed class InputMappingManager : OnePerGame<InputMappingManager>
{
    public static InputMappingManager Instance => OneOrNew(static () => new());

    public void Init() { }
}

/// <summary>What the platform would ask for the keys.</summary>
public sealed class MyInputMappingProvider;
