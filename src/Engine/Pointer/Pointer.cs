namespace Kettlorum.Engine;

static class Pointer
{
    internal static void Advance() { }
    internal static void Reset() { }
}
