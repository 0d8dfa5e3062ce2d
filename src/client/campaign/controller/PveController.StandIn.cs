namespace Highmarch.Client;

// A stand-in for what is missing of this class: whoever builds it replaces the file.
/// <summary>Stories of the campaign, and its first visit.</summary>
public sealed partial class PveController
{
    public void OnEnterChapter() { }
    public void OnMapUnlock(int mapId) { }
}
