namespace Highmarch.Realm;

/// <summary>Counts what rulers do for whatever asks it of them: an entry tells a deed by its number, how often, and maybe of what kind exactly.</summary>
internal sealed record Goals(string Done, string Wanted, string Kind = "type")
{
    /// <summary>Of which kind, or of which level, does not matter.</summary>
    public const int Any = 99;

    public bool IsDone(HashObject entry) => entry.Int(Done) >= entry.Int(Wanted);

    public void Count(HashObject entry, Deed deed, int what, int level, long count)
    {
        if (entry.Int(Kind) != (int)deed || !Fits(entry, "a0", what) || !Fits(entry, "a1", level)) return;
        entry.Set(Math.Min(entry.Int(Wanted), entry.Int(Done) + count), Done);
    }

    private static bool Fits(HashObject entry, string place, int given) =>
        entry.At("params", place) is not { } asked || asked.Int() is Any || asked.Int() == given;
}
