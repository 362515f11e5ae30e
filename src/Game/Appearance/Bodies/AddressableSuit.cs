namespace Kettlorum.Game.Appearance;

/// <summary>A suit is a body: one that is seen from the front, one from the back, and perhaps a trail that follows it.</summary>
public sealed record AddressableSuit(Template? fab_front, Template? fab_back, Template? fab_trail = null);
