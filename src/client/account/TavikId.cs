namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The account page of the settings.</summary>
public static class TavikId
{
    /// <summary>From where it was opened, for the statistics.</summary>
    public static int BIPosition { get => 0; set { } }
}
