namespace Highmarch.Client;

/// <summary>A message of the server that nobody may miss.</summary>
public sealed class PopupInfor
{
    public int id;
    public string type = "";
    public int priority;
    public string message = "", title = "", URL = "", version = "";
    /// <summary>Seconds of the server's clock.</summary>
    public long endTime;
    public bool isRepeat;
    /// <summary>Until it is over nothing is sent.</summary>
    public bool locks;
}
