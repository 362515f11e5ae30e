namespace Kettlorum.Game;

/// <summary>Says which currencies are shown while a screen or a popup is open, for as long as it is switched on. So far there are no bars.</summary>
public sealed partial class HudBalanceOverrider : Component;
