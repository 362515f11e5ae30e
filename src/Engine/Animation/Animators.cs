namespace Kettlorum.Engine;

static class Animators
{
    internal static void Advance() { }
    internal static void Reset() { }
}
