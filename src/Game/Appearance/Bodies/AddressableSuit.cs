namespace Kettlorum.Game.Appearance;

/// <summary>A suit is a complete body: its front view, its back view, and optionally a trail that follows it.</summary>
public sealed record AddressableSuit(Template? fab_front, Template? fab_back, Template? fab_trail = null);
