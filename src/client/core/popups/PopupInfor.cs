namespace Highmarch.Client;

/// <summary>A message of the server that nobody may miss.</summary>
public sealed class PopupInfor
{
    public int id;
    public string type = "";
    public int priority;
    public string message = "", title = "", URL = "", version = "";
    /// <summary>When the pop-up's time is up, in seconds of the server's clock.</summary>
    public long endTime;
    public bool isRepeat;
    /// <summary>Whether nothing is sent until the pop-up is over.</summary>
    public bool locks;
}
