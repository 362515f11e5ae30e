namespace Kettlorum.Game.Day;

/// <summary>Marks an object as a cook.</summary>
public sealed class PlayerData : Component;
