namespace Kettlorum.Engine;

static class Layouts
{
    internal static void Settle() { }
    internal static void Reset() { }
}
