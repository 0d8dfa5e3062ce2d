namespace Highmarch.Client;

/// <summary>What the skin screens need of a kind of skins.</summary>
public interface ISkinModel
{
    string UsedId { get; }
    /// <summary>The server has to be asked: nothing is known, or something has run out.</summary>
    bool IsOld { get; }

    /// <summary>The plain look, then the player's own by the time that they have left, then the others, newest first.</summary>
    List<SkinData> Arrange();
    SkinData? Find(string id);
    /// <summary>When the last or the first of his own ends; -1 for never.</summary>
    long GetOwnSkinEndtimeMax();
    long GetOwnSkinEndtimeMin();
    /// <summary>Counts the items that give a skin, as they lie in the bag.</summary>
    void CountItems();
    string NameKey(string id);
    /// <summary>Seconds; none for a skin that the player does not have.</summary>
    long TimeLeft(string id);

    void Fetch(OkFunc? ok, ErrorFunc? error);
    void Wear(int skinId, OkFunc? ok, ErrorFunc? error);
    void UseItem(int itemId, OkFunc? ok, ErrorFunc? error);
}
