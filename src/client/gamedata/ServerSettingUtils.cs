namespace Highmarch.Client;

/// <summary>Values that the server sets for each world, as the seed tells them now.</summary>
public static class ServerSettingUtils
{
    const int None = -1;

    public static HashObject? ServerSettingNode => GameMain.Instance.getSeed()["serverSetting"];

    /// <summary>The item that protects a castle from thieves, when the player owns one; else -1. Only the first of the list counts.</summary>
    public static int GetItemToDefendId()
    {
        if (ServerSettingNode?["items2Defend"] is not { } items) return None;
        var id = Cells.Int(Cells.Entry(_Global.GetString(items), ',', 0));
        return MyItems.Instance.GetItemCount(id) >= 1 ? id : None;
    }

    /// <summary>The knight level below which experience items may be used; -1 when they may not.</summary>
    public static int GetKnightUpExpItemLimitLevel() => ServerSettingNode?["limitLevel"] is { } level ? _Global.INT32(level) : None;
}
