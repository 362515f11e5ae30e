namespace Kettlorum.Game.Day;

/// <summary>The sums of money to reach on the current day, lowest first.</summary>
public static class DayTargets
{
    public static int[] Current() => DayKind.Today.Targets;
}
