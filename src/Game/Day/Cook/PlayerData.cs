namespace Kettlorum.Game.Day;

/// <summary>Marks the object of a cook.</summary>
public sealed class PlayerData : Component;
