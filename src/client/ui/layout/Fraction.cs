namespace Highmarch.Client;

/// <summary>An exact ratio of two lengths. With a denominator of 0 it is without limit.</summary>
public readonly struct Fraction(uint nm, uint dn)
{
    private readonly uint dn = dn, nm = nm;

    public float Value => dn == 0 ? float.MaxValue : (float)nm / dn;

    public static bool operator <=(Fraction l, Fraction r) => (ulong)l.nm * r.dn <= (ulong)r.nm * l.dn;
    public static bool operator >=(Fraction l, Fraction r) => r <= l;

    /// <summary>The share of a length, rounded down; 0 of a ratio without limit.</summary>
    public static uint operator *(Fraction f, uint v) => f.dn == 0 ? 0 : (uint)((ulong)v * f.nm / f.dn);
}
