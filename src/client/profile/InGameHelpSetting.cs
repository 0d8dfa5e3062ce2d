namespace Highmarch.Client;

/// <summary>What the help screen shows: a heading, and a topic or a text.</summary>
public sealed class InGameHelpSetting
{
    public string name = "";
    /// <summary>"building" and "other" have topics for a key, "one_context" shows the key itself; else the key is the topic.</summary>
    public string type = "", key = "";
    /// <summary>The picture on the way back; -1 keeps the arrow.</summary>
    public int menuHeadBtnType = -1;
}
