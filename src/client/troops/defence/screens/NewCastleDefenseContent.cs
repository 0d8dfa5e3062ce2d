/*
 * Shows how many of the current city's troops hide and for how long yet, and opens the menus to
 * choose, list or recall them. SetData copies what GameMain holds into fields, and the other
 * methods work from these, so a change shows only after the next SetData. When the time is over,
 * or a pop-up tells of a change, AskForNews fetches fresh data and then runs SetData. If another
 * request is still on its way, Update tries again later.
 */
using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Where the server limits hiding: some of the city's troops hide for a time.</summary>
public sealed class NewCastleDefenseContent : UIObject
{
    private const int WholeBar = 510, ItemBelowButton = 108;
    private const string Zoom = "trans_zoomComp", Recall = "HideTroopDimissMenu", Choice = "ChooseDefenseTroopsPopMenu";

    public SimpleLabel bg_mid_label = null!;
    public Label hideTroops_Title_Label = null!, hideTroops_Count_label = null!, hideTroops_Des_label = null!;
    public Button hideTroops_rule_btn = null!, hideTroops_chosse_btn = null!, hideTroops_dimss_btn = null!;
    /// <summary>How much of the time has gone: the bar's ground, the bar, and what is left.</summary>
    public Label hideTroops_jidu_xia_label = null!, hideTroops_jidu_shang_label = null!, hideTroops_zi_di_label = null!;
    public Item2Defend ItemToDefend = null!;
    /// <summary>Shows who stands where.</summary>
    public Label gate = null!;

    /// <summary>
    /// Parts of the data last read: troops holds the offered times by their ids, not soldiers, and
    /// info the counts of those who hide.
    /// </summary>
    private HashObject? data, troops, info;
    private string[] limitTime = [];
    private long limit, startTime, endTime, nowCount;
    private bool isHaveTroop;
    /// <summary>What is to be done with news that could not be asked for yet.</summary>
    private Action? awaited;

    public override void Init()
    {
        base.Init();
        hideTroops_Title_Label.txt = Datas.getArString("HideTroops.Text1");
        hideTroops_Des_label.txt = Datas.getArString("HideTroops.Text13");
        hideTroops_rule_btn.OnClick = OpenRule;
        hideTroops_chosse_btn.txt = Datas.getArString("HideTroops.Text2");
        hideTroops_chosse_btn.OnClick = OnChoose;
        hideTroops_dimss_btn.txt = Datas.getArString("HideTroops.Text3");
        hideTroops_dimss_btn.OnClick = Dismiss;
        ItemToDefend.Init();
        ItemToDefend.OnHelpButtonDelegate = OpenInGameHelp;
        awaited = null;
    }

    public void SetData()
    {
        data = GameMain.Instance.GetHideTroopData();
        // Read only ever sets this to true, so it is reset first; without data, or with a time
        // that is over, the gate is shown open.
        isHaveTroop = false;
        if (data != null) Read(data, GameMain.Instance.getCurCityId().ToString(CultureInfo.InvariantCulture));
        gate.setBackground(isHaveTroop ? "gate_closed" : "gate_open", TextureType.DECORATION);
        var item = ServerSettingUtils.GetItemToDefendId();
        ItemToDefend.SetVisible(item >= 1);
        if (item < 1) return;
        ItemToDefend.SetItemId(item);
        ItemToDefend.rect.Y = hideTroops_dimss_btn.rect.Y + ItemBelowButton;
    }

    private void Read(HashObject node, string city)
    {
        limit = _Global.INT64(node.At("limit", city));
        troops = node["hideTroopLimitTime"];
        limitTime = [.. troops?.Keys ?? []];
        (info, nowCount) = (null, 0);
        // A time that is over may still be told of: then nobody hides any more.
        if (node.At("hideUnitQueue", city) is { } hidden && _Global.INT64(hidden["endTime"]) > GameMain.unixtime)
        {
            (isHaveTroop, info) = (true, hidden["data"]);
            (startTime, endTime) = (_Global.INT64(hidden["startTime"]), _Global.INT64(hidden["endTime"]));
            // Adds up all kinds: 40 of one and 60 of another give 100.
            nowCount = info?.Sum(troop => _Global.INT64(troop.Value)) ?? 0;
        }
        hideTroops_Count_label.txt = $"{_Global.NumFormat(nowCount)}/{_Global.NumFormat(limit)}";
    }

    public override void Update()
    {
        // SetData comes first because Read passes over a time that has ended. That turns
        // isHaveTroop off, so the next Update doesn't come here again, and the news is asked for
        // once.
        if (isHaveTroop && GameMain.unixtime >= endTime)
        {
            SetData();
            AskForNews(SetData);
        }
        else if (awaited != null) AskForNews(awaited);
        // Two sets of widgets take turns: bar, time left and recall button while troops hide, the
        // description and the button to choose while none do.
        foreach (var part in (ReadOnlySpan<UIObject>)[hideTroops_jidu_xia_label, hideTroops_jidu_shang_label, hideTroops_zi_di_label, hideTroops_dimss_btn])
            part.SetVisible(isHaveTroop);
        hideTroops_Des_label.SetVisible(!isHaveTroop);
        hideTroops_chosse_btn.SetVisible(!isHaveTroop);
    }

    protected override void OnSecond()
    {
        if (!isHaveTroop) return;
        // The bar grows with the time gone: from 1000 to 1600, at 1200, it is 200 * 510 / 600 =
        // 170 wide. Equal start and end would divide by zero, so they give 0.
        hideTroops_jidu_shang_label.rect.Width = endTime == startTime ? 0 : (GameMain.unixtime - startTime) * WholeBar / (endTime - startTime);
        hideTroops_zi_di_label.txt = Datas.getArString("HideTroops.Text10") + TimeLeft;
    }

    /// <summary>At once, or when other news that are on their way have come.</summary>
    private void AskForNews(Action then)
    {
        // While another request runs, the action is only noted, and each Update tries again until
        // the way is free. There is room for one, so a later action takes the place of an earlier
        // one. The reply runs it only if the panel is still alive.
        awaited = UpdateSeed.Instance.IsAsking ? then : null;
        if (awaited == null) UpdateSeed.Instance.update_seed_ajax(1, () => { if (Alive) then(); });
    }

    public override void Draw()
    {
        Gui.Current.BeginGroup(rect);
        gate.Draw();
        bg_mid_label.Draw();
        hideTroops_Title_Label.Draw();
        hideTroops_Count_label.Draw();
        hideTroops_Des_label.Draw();
        hideTroops_rule_btn.Draw();
        hideTroops_chosse_btn.Draw();
        hideTroops_jidu_xia_label.Draw();
        hideTroops_jidu_shang_label.Draw();
        hideTroops_zi_di_label.Draw();
        hideTroops_dimss_btn.Draw();
        ItemToDefend.Draw();
        Gui.Current.EndGroup();
    }

    private string TimeLeft => _Global.timeFormatStrPlus(endTime - GameMain.unixtime);

    public void HandleNotification(string? type, object? body)
    {
        // HideTroopInfo comes after troops were hidden or recalled. DismissTroop, in spite of its
        // name, recalls nobody: it opens the menu to choose others.
        if (type == "HideTroopInfo") AskForNews(hidetroopBack);
        else if (type == "DismissTroop") OnChoose();
    }

    private void OnChoose()
    {
        // An empty node stands in for missing times, because null would tell the menu that the
        // choice is for the defence.
        MenuMgr.Instance.PushMenu(Choice, new ChooseDefenseTroopsPopMenu.Argument(limit, troops ?? []), Zoom);
        if (MenuMgr.Instance.GetCurMenuName() == Choice) (MenuMgr.Instance.getMenu(Choice) as ChooseDefenseTroopsPopMenu)?.SetHideTroopNew(limitTime);
    }

    private void Dismiss()
    {
        if (info != null) MenuMgr.Instance.PushMenu(Recall, HiddenTroops(info), Zoom);
    }

    /// <summary>The news of who hides have come: the pop-up that lists them shows these.</summary>
    private void hidetroopBack()
    {
        SetData();
        // A pop-up that is already open gets the new list through OnPush instead of being pushed a
        // second time. When nobody hides any more, there is no list to give it.
        if (info != null && MenuMgr.Instance.hasMenuByName(Recall)) MenuMgr.Instance.getMenu(Recall)?.OnPush(HiddenTroops(info));
    }

    private HideTroopDimissMenu.Argument HiddenTroops(HashObject hidden)
    {
        var records = new List<BarracksBase.TroopInfo>();
        foreach (var (key, count) in hidden)
        {
            // A key such as "u12" gives the id 12. A troop that Barracks doesn't know is left out
            // of the list, while nowCount still includes it.
            if (Barracks.Instance.GetTroopInfo(_Global.INT32(key.Replace("u", "", StringComparison.Ordinal))) is not { } troop) continue;
            // For the pop-up, owned holds how many of this troop hide, not how many are at home.
            troop.owned = _Global.INT64(count);
            records.Add(troop);
        }
        return new($"{_Global.NumFormat(nowCount)}/{_Global.NumFormat(limit)}", TimeLeft, records);
    }

    private void OpenRule() => MenuMgr.Instance.PushMenu("InGameHelp",
        new InGameHelpSetting { type = "one_context", key = Datas.getArString("HideTroops.Text5"), name = Datas.getArString("HideTroops.Text4") }, "trans_horiz");

    private void OpenInGameHelp() => (MenuMgr.Instance.getMenu("NewCastleMenu") as NewCastleMenu)?.OpenInGameHelp();
}
