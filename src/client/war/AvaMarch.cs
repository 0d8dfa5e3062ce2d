namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>Marches of the war.</summary>
public sealed class AvaMarch
{
    public void RequestMarchList() { }
    public void RequestHeroList() { }
    public void RequestIncommingAttackList() { }
}
