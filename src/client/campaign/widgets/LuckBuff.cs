namespace Highmarch.Client;

/// <summary>The luck that helps on the old road: a clover for a time, a grimoire, or a crystal for some marches.</summary>
public static class LuckBuff
{
    private static HashObject? ForATime => GameMain.Instance.getSeed().At("bonus", "bC3502", "bT3501");
    private static HashObject? Counted => GameMain.Instance.getSeed().At("bonus", "bC3501", "bT3511");

    public static int Uses => _Global.INT32(Counted?["times"]);
    public static long End => _Global.INT64(ForATime?["time"]);
    public static bool Runs => Uses > 0 || GameMain.unixtime < End;

    /// <summary>Tells the player what the running boost does.</summary>
    public static void Show()
    {
        var item = _Global.INT32((Uses > 0 ? Counted : ForATime)?["itemId"]);
        var (icon, text, end) = ("", "", 0L);
        if (item == Constant.ItemId.Clover) (icon, text, end) = ("buff_icon_luck_PVE", Datas.getArString("BuffDescription.PVElucky"), End);
        else if (BoostItems.IsGrimoire(item)) (icon, text) = ("i" + Text(item), Value("itemDesc.Grimoire", item));
        else if (BoostItems.IsCrystal(item)) (icon, text, end) = ("i" + Text(item), Value("itemDesc.BlessingCrystal", item), End);
        MenuMgr.Instance.PushMenu("SimpleBuffInfo", new BuffNote(icon, text, text, end, Uses), "trans_zoomComp");
    }

    private static string Value(string text, int item) => Datas.GetFormattedString(text, GameMain.GdsManager.GetGds<GDS_BuffItem>()?.GetItemById(item)?.VALUE ?? 0);
}
