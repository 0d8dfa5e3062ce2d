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
    /// <summary>Until the pop-up is over, nothing is sent.</summary>
    public bool locks;
}
