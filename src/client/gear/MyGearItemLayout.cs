namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>How an item's picture shows gear.</summary>
public sealed class MyGearItemLayout : MyItemLayout;
