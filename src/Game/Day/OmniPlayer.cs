namespace Kettlorum.Game;

/// <summary>One player of a level, be it the human, a bot or a recording: all that belongs to the seat goes through here.</summary>
public class OmniPlayer;
