namespace Kettlorum.Game.Workshop;

// Components without any code that mark objects of the workshop, so that developers can search for them.

/// <summary>Marks an object that stays alive when the game is started from the workshop.</summary>
public sealed class AssembleTesterMode : Component;

/// <summary>Marks a scene with texts that aren't in content/texts.</summary>
public sealed class TextHunter : Component;

/// <summary>Marks a scene with images that are drawn by code instead of being in content/art.</summary>
public sealed class TextureDeprecator : Component;
