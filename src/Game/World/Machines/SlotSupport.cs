namespace Kettlorum.Game;

/// <summary>A shelf: keeps what the cook puts down, and gives it back.</summary>
public sealed class SlotSupport : ObjectPoke;
