/*
 * Fills a scrolling list with the heroes of one side of a battle and rebuilds it whenever the
 * other tab is chosen. OnPush stores the report and opens the first tab; OnBarChanged then picks
 * the side's data, clears the list and adds the boosts panel, captions and hero rows. Everything
 * in the list is a copy of a template, so the templates can serve again. HeroReportItem turns one
 * hero's data into labels once, and later only draws them.
 */
namespace Highmarch.Client;

/// <summary>The heroes of both sides, as they were in the battle, below what they gave their armies.</summary>
public sealed class HeroReport : PopMenu
{
    public ToolBar bar = null!;
    public ScrollView scroll = null!;
    /// <summary>The parts of the list; each side's rows are copied from them.</summary>
    public Label sideTitle = null!;
    public HeroReportItem reportTemplate = null!;
    public HeroBoostsDetail boosts = null!;

    /// <summary>
    /// Not null even when the menu is pushed without a report: an empty object takes its place, and
    /// the list then shows only the text for no heroes.
    /// </summary>
    private HashObject body = new();
    /// <summary>The relics of all heroes of the side that is shown.</summary>
    private HashObject? relics;

    public override void Init()
    {
        base.Init();
        title?.txt = T("Common.HeroInfo");
        bar.Init();
        bar.toolbarStrings = [T("Common.HeroInfo_SubTitle1"), T("Common.HeroInfo_SubTitle2")];
        bar.indexChangedFunc = OnBarChanged;
        scroll.Init();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Has to be set before the tab is opened, because OnBarChanged builds the list from it.
        body = param as HashObject ?? new();
        bar.SelectTab(0);
        OnBarChanged(0);
    }

    /// <summary>Newer reports tell the heroes who live with the army apart from those who only helped.</summary>
    public void OnBarChanged(int index)
    {
        var side = index == 0 ? "s1" : "s0";
        // The attacker is "s1" and stands on tab 0. The relics are set before any Add, which looks
        // up each hero's own among them.
        relics = body.At("fght", index == 0 ? "attacker" : "defender");
        scroll.clearUIObject();
        if (body.At("newHeroInfo", "heroBoosts", side) is { } given)
        {
            var panel = Copies.Of(boosts);
            panel.refresh(given);
            scroll.addUIObject(panel);
        }
        // A report without newOtherHeroInfo for this side has one plain group under "s1Hero" or
        // "s0Hero", which gets no caption.
        if (body.At("newHeroInfo", "newOtherHeroInfo", side) is not { } told) Add(null, body[side + "Hero"]);
        else
        {
            Add("BattleReport.HeroInfo_Title2", told["assignHero"]);
            Add("BattleReport.HeroInfo_Title3", told["helpHero"], false);
        }
        // Counts everything in the list, so a boosts panel alone also keeps this text away.
        if (scroll.numUIObject == 0) AddTitle("Common.HeroInfo_Text1");
        scroll.AutoLayout();
        scroll.MoveToTop();
    }

    /// <summary>
    /// Adds nothing for a missing or empty group, not even its caption. The key of each hero is
    /// matched with userHeroId to find his relics, and with the keys of relicSet to find his
    /// bonuses.
    /// </summary>
    private void Add(string? caption, HashObject? heroes, bool hasRelics = true)
    {
        if (heroes is not { HasChildren: true }) return;
        if (caption != null) AddTitle(caption);
        foreach (var (id, hero) in heroes)
        {
            var row = Copies.Of(reportTemplate);
            row.SetRowData(hero);
            if (hasRelics)
                row.ShowRelics((relics?["relic"] ?? []).Select(relic => relic.Value).Where(relic => _Global.GetString(relic["userHeroId"]) == id), relics?.At("relicSet", id));
            else row.HideRelics();
            // Added only after HideRelics may have lowered the row, so that AutoLayout works with
            // the final height.
            scroll.addUIObject(row);
        }
    }

    private void AddTitle(string caption)
    {
        var label = Copies.Of(sideTitle);
        label.txt = T(caption);
        scroll.addUIObject(label);
    }

    public override void Update()
    {
        base.Update();
        scroll.Update();
    }

    public override void DrawItem()
    {
        title?.Draw();
        bar.Draw();
        scroll.Draw();
    }

    public override void OnPopOver()
    {
        scroll.clearUIObject();
        base.OnPopOver();
    }
}

/// <summary>A hero as a report tells of him.</summary>
public sealed partial class HeroReportItem : ListItem
{
    public Label panelBack = null!, heroName = null!, level = null!;
    public HeroPortrait portrait = null!;
    public HeroStats stats = null!;
    public Label[] skillName = [];

    public HeroReportItem() => useGroupDraw = false;

    /// <summary>Each row begins empty: what the last hero had is not this one's.</summary>
    public override void SetRowData(object? data)
    {
        // Other data leaves the row as it was.
        if (data is not HashObject hero) return;
        var isAwake = _Global.INT32(hero["isAwake"]) == 1;
        portrait.Show(Text(hero["HEAD_ICON"]), Text(hero["HEADBACKGROUND_ICON"]), isAwake,
            Datas.getArString(Text(hero["NAME"])),
            GameMain.GdsManager.GetGds<GDS_HeroSkin>()?.GetItemById(_Global.INT32(hero["inUseSkin"])));
        // The portrait works out the name, so its Show must come first.
        heroName.txt = portrait.HeroName;
        level.txt = Datas.GetFormattedString("HeroHouse.Collection_Level", Level("RENOWN_LEVEL"));
        stats.Show(Level("ATTACK"), Level("LIFE"), Level("WISE"), _Global.INT32(hero.At("critInfo", "CRIT")), _Global.INT32(hero.At("critInfo", "CRITDMG")), isAwake);
        // The three kinds follow each other without gaps: with two skills, no fate and one skin
        // skill, the third label names the skin skill. Skills beyond the number of labels are not
        // shown, and labels left over are emptied.
        string[] skills = [.. new[] { "skillInfo", "fateInfo", "skinSkillInfo" }
            .SelectMany(kind => hero[kind] ?? [])
            .Select(skill => Datas.getArString(Text(skill.Value["NAME"])))];
        for (var i = 0; i < skillName.Length; i++) skillName[i].txt = skills.ElementAtOrDefault(i) ?? "";

        int Level(string key) => _Global.INT32(hero.At("levelInfo", key));
        static string Text(HashObject? node) => _Global.GetString(node);
    }

    public override void Update() => portrait.Update();

    public override void DrawItem()
    {
        foreach (var part in parts ??= [panelBack, portrait, heroName, level, stats, .. skillName]) part.Draw();
        DrawRelics();
    }

    private UIObject[]? parts;
}
