namespace Kettlorum.Game.Day;

/// <summary>Marks what is made to be a cook.</summary>
public sealed class PlayerData : Component;
