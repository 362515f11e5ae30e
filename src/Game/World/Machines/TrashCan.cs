namespace Kettlorum.Game;

/// <summary>Takes the last thing out of the cook's hands.</summary>
public sealed class TrashCan : ObjectPoke;
