namespace Kettlorum.Game.Workshop;

// Marks for the objects of the workshop, by which its makers find them again. They do nothing themselves.

/// <summary>Who goes along into a game that is tried out.</summary>
public sealed class AssembleTesterMode : Component;

/// <summary>Has texts that are not in content/texts.</summary>
public sealed class TextHunter : Component;

/// <summary>Has pictures that are drawn by code, and not in content/art.</summary>
public sealed class TextureDeprecator : Component;
