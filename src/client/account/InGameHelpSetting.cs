namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>What the help screen shows.</summary>
public sealed class InGameHelpSetting
{
    public string name = "", type = "", key = "";
}
