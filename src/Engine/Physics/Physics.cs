namespace Kettlorum.Engine;

static class Physics
{
    internal static void Step() { }
    internal static void Reset() { }
}
