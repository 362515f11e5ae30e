namespace Kettlorum.Game;

/// <summary>Marks what is made to be a cook.</summary>
public sealed class PlayerData : Component;
