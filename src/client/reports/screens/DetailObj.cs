/*
 * Lists both sides of a fight in a scroll view, and pages through several fights against the
 * alliance's boss. Init links the pager and has to run before setData, which takes one Report or a
 * list of fights. Both ways lead to Show, which stores header and body in g_header and g_data,
 * empties the view and refills it through Attackers and Defenders with copies of the templates.
 * The helpers read those two fields, so they must be set first. SubEmailDetail is the menu around
 * this panel and passes its own calls on to it.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>All who fought, side by side: their heroes, and each kind of their troops. The alliance's fights against its boss are leafed through.</summary>
public sealed class DetailObj : UIObject
{
    public sealed record Report(HashObject Data, HashObject? Header = null);

    /// <summary>
    /// sideHeader, sideTitle and bossState are templates that AddText copies; notice and bossTitle
    /// are drawn themselves, outside the list.
    /// </summary>
    public Label sideHeader = null!, sideTitle = null!, notice = null!, bossTitle = null!, bossState = null!;
    public ScrollView scroll = null!;
    /// <summary>Templates: each side, and each member of a rally, gets copies.</summary>
    public ReportDetailHeroesView heroes = null!;
    public ReportDetailTroopsView troops = null!;
    public Input2Page inputPager = null!;

    /// <summary>
    /// Empty rather than null, so that MarchType and the other lookups work before a report is set.
    /// </summary>
    private HashObject g_header = new(), g_data = new();
    private List<HashObject> dataList = [];

    private int MarchType => _Global.INT32(g_header["marchtype"]);
    private bool IsTooWeak => _Global.GetBoolean(g_data["tooWeakToInspect"]);

    public override void Init()
    {
        base.Init();
        scroll.Init();
        inputPager.Init();
        inputPager.pageChangedHandler = inputPager_Changed;
    }

    /// <summary>A <see cref="Report"/>, or a list of those that tell of the alliance's fights.</summary>
    public void setData(object? param)
    {
        // Another kind of parameter, or null, leaves the panel as it is.
        if (param is not (Report or List<HashObject>)) return;
        var isBoss = param is List<HashObject>;
        inputPager.SetVisible(isBoss);
        bossTitle.SetVisible(isBoss);
        notice.SetVisible(!isBoss);
        LeaveRoom(isBoss ? bossTitle.rect.Height : 0);
        if (param is List<HashObject> fights)
        {
            dataList = fights;
            if (dataList.Count == 0) return;
            inputPager.setPages(1, dataList.Count);
            inputPager_Changed(1);
        }
        else if (param is Report report) Show(report.Header ?? new(), report.Data);
    }

    /// <summary>Moves the list down, so that the boss's name has room above it.</summary>
    private void LeaveRoom(float above)
    {
        // Moves by the difference, so that repeated calls don't add up. From 0 to 40, a list at Y
        // 100 with height 600 goes to 140 and 560 and still ends at 700; a second call with 40
        // moves nothing.
        var more = above - roomAbove;
        roomAbove = above;
        scroll.rect = new(scroll.rect.X, scroll.rect.Y + more, scroll.rect.Width, scroll.rect.Height - more);
    }

    /// <summary>
    /// The room that scroll.rect already leaves; the two have to change together.
    /// </summary>
    private float roomAbove;

    private void inputPager_Changed(int page)
    {
        // Pages count from 1 and the list from 0; a page outside the list is ignored.
        if (dataList.ElementAtOrDefault(page - 1) is not { } report) return;
        Show(report["header"] ?? new(), report["data"] ?? new());
        // Has to come after Show, which puts this fight's header into g_header.
        bossTitle.txt = T(_Global.GetString(g_header["side0LevelName"]));
        // A fight is marked as read when its page is shown, not when the list is opened.
        Message.Instance.SetReportRead(_Global.INT32(g_header["rid"]));
    }

    private void Show(HashObject header, HashObject body)
    {
        (g_header, g_data) = (header, body);
        scroll.clearUIObject();
        Attackers();
        Defenders();
        notice.txt = Datas.GetFormattedString("Hospital.ReportTip", GetHealRateString());
        // Hidden last, as setData has made it visible for a single report.
        if (MarchType == Constant.MarchType.MistExpedition) notice.SetVisible(false);
        // Laid out once all parts are in; the list then starts at the top, wherever the previous
        // page was left.
        scroll.AutoLayout();
        scroll.MoveToTop();
    }

    private void Attackers()
    {
        AddText(sideHeader, T("Common.Attackers").ToUpperInvariant());
        // With "atks" each attacker has his own title, heroes and troops, and the single army
        // below is passed over.
        if (g_data["atks"] is { HasChildren: true } all)
        {
            foreach (var (_, one) in all)
            {
                AddText(sideTitle, AttackerTitle(one["playerName"], one["xCoord"], one["yCoord"]));
                AddHeroes(one["heros"]);
                AddTroops(one["fght"]);
            }
            return;
        }
        // The armies lie under one of two keys; Defenders looks in the same order.
        var armies = g_data["fght"] ?? g_data["unitsJS"];
        AddText(sideTitle, AttackerTitle(g_header["atknm"], g_header["atkxcoord"], g_header["atkycoord"]));
        AddHeroes(g_data["s1Hero"]);
        // Outside a rally s1 is the whole army. In a rally s1 is the total, and s2, s3 and so on
        // are the members, named from "playerName". The key test leaves out s0, the defender, and
        // keys that are not an s followed by digits.
        if (!ReportKind.IsRally(MarchType)) AddTroops(armies?["s1"], city: _Global.INT32(g_header["atkCityId"]));
        else
            foreach (var (side, army) in armies ?? [])
                if (side != "s0" && side.Length > 1 && side[0] == 's' && side[1..].All(char.IsAsciiDigit))
                    AddTroops(army, side == "s1" ? T("WarHall.Total") : _Global.GetString(g_data.At("playerName", side)),
                        city: side == "s2" ? _Global.INT32(g_header["atkCityId"]) : 0);      // the reader's own
    }

    private void Defenders()
    {
        AddText(sideHeader, T("Common.Defenders").ToUpperInvariant());
        // Contains is asked first, so that a report without a winner doesn't credit the defender
        // for not being 1.
        AddText(sideTitle, _Global.GetString(g_header["defnm"]) + (g_data.Contains("winner") && _Global.INT32(g_data["winner"]) != 1 ? " - " + T("Common.Winner") : ""));
        // Null makes AddHeroes add nothing, so a reader who is too weak doesn't see the defender's
        // heroes.
        AddHeroes(IsTooWeak ? null : g_data["s0Hero"]);
        AddTroops((g_data["fght"] ?? g_data["unitsJS"])?["s0"], null, IsTooWeak, MarchType == Constant.MarchType.EMAIL_WORLDBOSS, _Global.INT32(g_header["defCityId"]));
        if (MarchType != Constant.MarchType.EMAIL_WORLDBOSS) return;
        // States 2 and 3 have a text; for another one the second line stays empty.
        var state = _Global.INT32(g_data["bossStatus"]) switch { 2 => T("WorldBoss.Report_Text6"), 3 => T("WorldBoss.Report_Text7"), _ => "" };
        AddText(bossState, $"{T(_Global.INT32(g_data["isFront"]) == 1 ? "WorldBoss.Report_Text4" : "WorldBoss.Report_Text5")}\n{state}");
    }

    private string AttackerTitle(HashObject? name, HashObject? x, HashObject? y)
    {
        var who = _Global.GetString(name) is { Length: > 0 } known ? known : T("Common.Enemy");
        var place = x == null ? "" : $" - ({_Global.GetString(x)},{_Global.GetString(y)})";
        // The winner belongs to the whole report, so each attacker of a winning side gets the
        // mark. Kai at 12 and 34 becomes "Kai - (12,34) - " and the word for winner; without x the
        // place is left out.
        return who + place + (_Global.INT32(g_data["winner"]) == 1 ? " - " + T("Common.Winner") : "");
    }

    /// <summary>How many of the wounded can be healed: of the player's own side, else as the server says for all.</summary>
    private string GetHealRateString()
    {
        const int usual = 50;
        // A reader who is not the defender gets the attackers' ratio.
        var ratio = g_data[_Global.INT32(g_header["defid"]) == Datas.Instance.tvuid() ? "side0CureRatio" : "side1CureRatio"];
        // Without a ratio in the report the server's setting is used, and 50 if that is missing
        // too.
        if (ratio == null) return _Global.GetString(ServerSettingUtils.ServerSettingNode?["troopCanCurePercent"]?.Value ?? usual);
        var (plain, more) = (_Global.GetString(ratio["base"]), _Global.INT32(ratio["buff"]));
        // A base of 30 with a buff of 5 gives "(30+5)", with a buff of 0 just "30".
        return more > 0 ? $"({plain}+{_Global.GetString(more)})" : plain;
    }

    private void AddText(Label template, string text)
    {
        var label = Copies.Of(template);
        label.mystyle.RichText = false;     // players name themselves
        label.txt = text;
        scroll.addUIObject(label);
    }

    private void AddHeroes(HashObject? told)
    {
        // Without heroes no view is added, so no empty block stands in the list.
        if (told is not { HasChildren: true } || MarchType == Constant.MarchType.MistExpedition) return;
        var view = Copies.Of(heroes);
        view.SetUIData(told);
        scroll.addUIObject(view);
    }

    private void AddTroops(HashObject? told, string? title = null, bool tooWeak = false, bool isBoss = false, int city = 0)
    {
        // Unlike AddHeroes this adds a view even when told is null, and leaves it to the view what
        // to show then.
        var view = Copies.Of(troops);
        view.SetUIData(told, title, tooWeak, isBoss, city);
        scroll.addUIObject(view);
    }

    public override void OnPopOver() => scroll.clearUIObject();
    public override void Update() => scroll.Update();

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        scroll.Draw();
        notice.Draw();
        bossTitle.Draw();
        inputPager.Draw();
        Gui.Current.EndGroup();
    }
}

/// <summary>Who fought, over the page of a report.</summary>
public sealed class SubEmailDetail : PopMenu
{
    public DetailObj detailObject = null!;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("BattleReport.Details");
        // Has to come before OnPush, whose setData uses the pager and the list prepared here.
        detailObject.Init();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        detailObject.setData(param);
    }

    public override void Update()
    {
        base.Update();
        detailObject.Update();
    }

    public override void DrawItem()
    {
        title?.Draw();
        detailObject.Draw();
    }

    public override void OnPopOver()
    {
        // Empties the list on closing, so that the copies made for this report don't stay in it.
        detailObject.OnPopOver();
        base.OnPopOver();
    }
}
