namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The current quest, on the main overlay.</summary>
public sealed class MissionBalloon : FoldablePanel
{
    public void RefreshCurrentMission() { }
}
