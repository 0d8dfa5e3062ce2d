namespace Highmarch.Client;

/// <summary>A row that tells what brings points in an event.</summary>
public sealed class EventPoints
{
    public string langKey_Scene_EventName = "", langKey_Scene_EventDesc = "", image = "";
}
