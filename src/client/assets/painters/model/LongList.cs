namespace Highmarch.Client;

/// <summary>
/// A list that grows by pieces. PERF: a model has thousands of corners. In one array they were a large object, and the garbage of fifty icons
/// had the whole heap collected while the player watched.
/// </summary>
internal sealed class LongList<T>
{
    private const int Bits = 10, Piece = 1 << Bits;

    private readonly List<T[]> pieces = [];

    public int Count { get; private set; }

    public ref readonly T this[int at] => ref pieces[at >> Bits][at & (Piece - 1)];

    public void Add(in T item)
    {
        if (Count >> Bits == pieces.Count) pieces.Add(new T[Piece]);
        pieces[Count >> Bits][Count++ & (Piece - 1)] = item;
    }
}
