namespace Kettlorum.Game.Day;

/// <summary>The money that the present day asks for, the lowest sum first.</summary>
public static class DayTargets
{
    public static int[] Current() => DayKind.Today.Targets;
}
