using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A boost that counts on the world map: how often it helps still, or how long. A tap tells more.</summary>
public sealed class WorldMapBuff : SimpleUIElement
{
    public Label? icon, time;
    public Button? btn;

    private int itemid, remainCount;
    private double lastUpdateTime;
    private long told = -1;

    private static HashObject? Counted => GameMain.Instance.getSeed().At("bonus", "bC3501", "bT3511");
    private static HashObject? Timed => GameMain.Instance.getSeed().At("bonus", "bC3502", "bT3501");

    public override void Init()
    {
        base.Init();
        icon?.mystyle.Normal.Background = TextureMgr.Instance.FindPicture("buff_icon_luck_world");
        btn?.OnClick = OnButtonClick;
        itemid = _Global.INT32(Timed?["itemId"]);
        remainCount = _Global.INT32(Counted?["times"]);
        if (remainCount < 1) return;
        itemid = _Global.INT32(Counted?["itemId"]);
        time?.txt = Datas.getArString("Grimoire.times") + _Global.GetString(remainCount);
    }

    public override void Update()
    {
        base.Update();
        var clock = Stage.Current.Clock.Now;
        if (remainCount > 0 || clock - lastUpdateTime is >= 0 and < 0.5) return;
        lastUpdateTime = clock;
        var left = _Global.INT64(Timed?["time"]) - GameMain.unixtime;
        SetVisible(left > 0);
        if (left > 0 && left != told) time?.txt = _Global.timeFormatStr(told = left);
    }

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        btn?.Draw();
        icon?.Draw();
        time?.Draw();
        gui.EndGroup();
    }

    private void OnButtonClick()
    {
        var (picture, key, end) = itemid switch
        {
            Constant.ItemId.Clover => ("buff_icon_luck_PVE", "BuffDescription.PVElucky", _Global.INT64(Timed?["time"])),
            _ when BoostItems.IsGrimoire(itemid) => ("i" + _Global.GetString(itemid), "itemDesc.Grimoire", 0),
            _ when BoostItems.IsCrystal(itemid) => ("i" + _Global.GetString(itemid), "itemDesc.BlessingCrystal", _Global.INT64(Timed?["time"])),
            _ => ("", "", 0L),
        };
        var text = key == "" ? "" : Datas.GetFormattedString(key, GameMain.GdsManager.GetGds<GDS_BuffItem>()?.GetItemById(itemid)?.VALUE ?? 0);
        MenuMgr.Instance?.PushMenu("SimpleBuffInfo", new BuffNote(picture, text, text, end, remainCount), "trans_zoomComp");
    }
}
