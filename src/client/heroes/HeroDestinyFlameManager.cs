namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The heroes' flame.</summary>
public static class HeroDestinyFlameManager
{
    public static void Free() { }
}
