namespace Highmarch.Client;

// A stand-in for what is missing of this class: whoever builds it replaces the file.
/// <summary>Stories of the campaign, and its first visit.</summary>
public sealed partial class PveController
{
    /// <summary>A level may open the campaign, which then tells of itself.</summary>
    public void CheckLevelUp() { }
    public void OnEnterChapter() { }
    public void OnMapUnlock(int mapId) { }
}
