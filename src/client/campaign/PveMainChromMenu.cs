namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The overlay of the campaign.</summary>
public sealed class PveMainChromMenu : WYXMenu
{
    public MenuHead? menuHead;
}
