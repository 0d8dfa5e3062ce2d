namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>A knight and what he wears.</summary>
public sealed class Knight : IParser
{
    public static void SetStarStartLevel(int level) { }
    public int KnightID { get; set; }
    public Arm?[] Arms { get; } = new Arm?[6];
}
