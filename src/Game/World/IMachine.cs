namespace Kettlorum.Game;

/// <summary>Makes dishes.</summary>
public interface IMachine;
