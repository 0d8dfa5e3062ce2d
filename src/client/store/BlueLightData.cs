namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>A sale of the store.</summary>
public sealed class BlueLightData
{
    public void init(HashObject seed) { }
    public bool showIcon => false;
    public bool hide_flag;
    /// <summary>Looks anew whether it is offered.</summary>
    public void openWithMainChrome() { }
}
