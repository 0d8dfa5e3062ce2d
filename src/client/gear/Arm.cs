namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>A gear piece.</summary>
public class Arm : IParser
{
    public int GDSID { get; set; }
    public int PlayerID { get; set; }
}
