namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The chat bar of phones.</summary>
public static class AndroidChat
{
    public static void SetBackendHeight(int height) { }
}
