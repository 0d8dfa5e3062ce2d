namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>A gear piece.</summary>
public class Arm : IParser
{
    public int GDSID { get; set; }
    public int PlayerID { get; set; }
    /// <summary>Where a knight wears it: 1 to 6.</summary>
    public int Category { get; set; }
    /// <summary>The name that the player gave it.</summary>
    public string? RemarkName { get; set; }
    /// <summary>Whether somebody else wears it than the server knows.</summary>
    public virtual bool IsArmChanged() => false;
}
