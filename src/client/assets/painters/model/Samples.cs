using System.Runtime.InteropServices;

namespace Highmarch.Client;

/// <summary>
/// Values for the time in which a picture is painted. PERF: as arrays they were the garbage of the first minutes, megabytes for each picture, and
/// every few of them had the whole heap collected while the player watched.
/// </summary>
internal sealed unsafe class Samples<T> : IDisposable where T : unmanaged
{
    private T* first;

    /// <summary>So many samples, which all hold the given value at the beginning.</summary>
    public Samples(int count, T value = default)
    {
        Length = count;
        first = (T*)NativeMemory.Alloc((nuint)count, (nuint)sizeof(T));
        All.Fill(value);
    }

    ~Samples() => Free();

    public int Length { get; }
    public Span<T> All => new(first, Length);
    public ref T this[int at] => ref All[at];

    public void Dispose()
    {
        Free();
        GC.SuppressFinalize(this);
    }

    private void Free()
    {
        NativeMemory.Free(first);
        first = null;
    }
}
