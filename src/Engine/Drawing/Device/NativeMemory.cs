using System.Runtime.InteropServices;

namespace Kettlorum.Engine;

/// <summary>
/// Returns unused memory to the system. Painting all pictures takes several hundred megabytes for a moment. Because an
/// idle game allocates nothing, the garbage collector would never run to free them.
/// </summary>
static unsafe class NativeMemory
{
    /// <summary>
    /// Blocks of at least this many bytes are returned to the system as soon as they are freed. By default, Linux
    /// raises this limit while the game runs, and soon keeps all but the very largest blocks.
    /// </summary>
    const int Large = 1 << 20;

    /// <summary>
    /// Puts the limit in <see cref="Large"/> into effect. It doesn't apply to blocks that are already in use, so this
    /// must be called before the first picture is painted.
    /// </summary>
    internal static void ReturnLargeBlocks()
    {
        const int MapFrom = -3;
        if (Find("mallopt") is var setOption and not 0)
            _ = ((delegate* unmanaged[Cdecl]<int, int, int>)setOption)(MapFrom, Large);
    }

    /// <summary>
    /// Collects all garbage and returns memory to the system. This takes as long as a few frames, so it's done when a
    /// new scene appears, or after the window was resized.
    /// </summary>
    internal static void Trim()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        // Memory that Skia has freed stays with the process until the C library is told to release it as well.
        if (Find("malloc_trim") is var trim and not 0)
            _ = ((delegate* unmanaged[Cdecl]<nuint, int>)trim)(0);
    }

    /// <summary>
    /// Finds a function of the C library that exists only on Linux, and not on every distribution. Returns 0 if it
    /// doesn't exist.
    /// </summary>
    static nint Find(string name) =>
        OperatingSystem.IsLinux()
        && NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), name, out var found)
            ? found
            : 0;
}
