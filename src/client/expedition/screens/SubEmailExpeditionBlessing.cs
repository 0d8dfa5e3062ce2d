/*
 * Fills a report page with the leader, the finds held, and twelve boosts in per cent. Init lines
 * up the labels in the arrays skills, captions and values; later code reaches them by index, so
 * their orders have to fit the loops that fill them. OnPush reads the report's body, takes from it
 * one table of ids and counts, and passes this on to the list, to ShowBoosts and to
 * ShowLeaderSkill. The list's rows look up their id through MistFindView.
 */
namespace Highmarch.Client;

/// <summary>A page of a fight's report: who led, and what his finds did for each class of troops.</summary>
public sealed class SubEmailExpeditionBlessing : PopMenu
{
    private const string Caption = "Expedition.Report_BoostText";

    public Label leaderBack = null!, leaderTitle = null!, leaderFrame = null!, leaderHead = null!, leaderName = null!, boostTitle = null!, boostBack = null!;
    public Label leaderSkill = null!, leaderSkill2 = null!, leaderSkill3 = null!, leaderSkill4 = null!, leaderSkill5 = null!, leaderSkill6 = null!;
    public Label infantryAttack = null!, infantryLife = null!, infantryFoeAttack = null!,
        infantryFoeLife = null!, cavalryAttack = null!, cavalryLife = null!, cavalryForAttack = null!,
        cavalryFoeLife = null!, archerAttack = null!, archerLife = null!, archerFoeAttack = null!,
        archerForLife = null!;
    public Label infantryAttackValue = null!, infantryLifeValue = null!, infantryFoeAttackValue = null!,
        infantryFoeLifeValue = null!, cavalryAttackValue = null!, cavalryLifeValue = null!, cavalryForAttackValue = null!,
        cavalryFoeLifeValue = null!, archerAttackValue = null!, archerLifeValue = null!, archerFoeAttackValue = null!,
        archerForLifeValue = null!;
    public ScrollList leaderBuffScrollList = null!;
    public SubEmailExpeditionBlessingLeaderBuffItem leaderBuffItem = null!;

    private Label[] skills = [], captions = [], values = [];

    private UIObject[]? parts;

    public override void Init()
    {
        base.Init();
        skills = [leaderSkill, leaderSkill2, leaderSkill3, leaderSkill4, leaderSkill5, leaderSkill6];
        // Four for each class: attack, life, and the same two of the foe. Index 5 is cavalryLife
        // here and cavalryLifeValue in values, so change both together.
        captions = [
            infantryAttack, infantryLife, infantryFoeAttack, infantryFoeLife, cavalryAttack, cavalryLife,
            cavalryForAttack, cavalryFoeLife, archerAttack, archerLife, archerFoeAttack, archerForLife];
        values = [
            infantryAttackValue, infantryLifeValue, infantryFoeAttackValue, infantryFoeLifeValue, cavalryAttackValue, cavalryLifeValue,
            cavalryForAttackValue, cavalryFoeLifeValue, archerAttackValue, archerLifeValue, archerFoeAttackValue, archerForLifeValue];
        SetTextArString();
        btnClose?.OnClick = OnHandleBack;
        leaderBuffScrollList.Init(leaderBuffItem);
    }

    public void SetTextArString()
    {
        title?.txt = Datas.getArString("Expedition.Report_Button1");
        (leaderTitle.txt, boostTitle.txt) = (Datas.getArString("Expedition.Report_LeaderInfo"), Datas.getArString("Expedition.Report_BlessingBoost"));
        // The keys count from 1: captions[5], which is cavalryLife, gets
        // Expedition.Report_BoostText6.
        for (var i = 0; i < captions.Length; i++) captions[i].txt = Datas.getArString(Caption + _Global.ToString(i + 1));
    }

    /// <summary>Takes the report's body.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        var body = param as HashObject;
        var expedition = MistExpeditionManager.GetInstance();
        // Without a body or a leaderId the default leader is shown.
        var leader = expedition.GetLeaderInfoByID(body?["leaderId"] is { } id ? _Global.INT32(id) : MistExpeditionManager.DEFAULT_LEADER_ID);
        leaderName.txt = Datas.getArString(leader.Name);
        MistFindView.Picture(leaderHead, leader.Head);
        // Ids with how many of each were held; empty when the body or currentBuffs is missing. The
        // keys stay strings, as ShowLeaderSkill compares them with pieces of a string.
        var held = (body?["currentBuffs"] ?? []).ToDictionary(find => find.Key, find => _Global.INT32(find.Value));
        // Each id is repeated by its count, so 2 of id 101 and 1 of id 205 ask for 101, 101, 205.
        leaderBuffScrollList.SetData(expedition.GetBuffBasicDataLstByBuffIDs(held.SelectMany(find => Enumerable.Repeat(find.Key, find.Value))));
        leaderBuffScrollList.ResetPos();
        // Only ids that IsFind accepts go into the boosts, while ShowLeaderSkill gets all the keys
        // to look for skills among them.
        ShowBoosts(held.Where(find => MistRules.IsFind(_Global.INT32(find.Key))).ToDictionary(find => _Global.INT32(find.Key), find => find.Value));
        ShowLeaderSkill([.. held.Keys], leader.Skill);
    }

    private void ShowBoosts(IReadOnlyDictionary<int, int> finds)
    {
        var boosts = GameMain.GdsManager.GetGds<GDS_ExpeditionBuff>() is { } table ? MistRules.Boosts(finds, table) : default;
        var place = 0;
        foreach (var kind in new[] { boosts.Foot, boosts.Riders, boosts.Archers })
            foreach (var value in new[] { kind.Attack, kind.Life, kind.FoesAttack, kind.FoesLife })
                values[place++].txt = value.ToString("0.##", System.Globalization.CultureInfo.InvariantCulture) + "%";
    }

    /// <summary>The first skill comes with the leader; of the others those that the expedition had.</summary>
    public void ShowLeaderSkill(IReadOnlyCollection<string> buffIDLst, string skillStr)
    {
        // For 7*9*12 with only 12 held, 7 stays as the first, 9 falls out, and 12 moves up to the
        // second label.
        var shown = skillStr.Split('*').Where((skill, place) => place == 0 || buffIDLst.Contains(skill)).ToList();
        // Labels beyond the list are blanked, so nothing of an earlier report remains; skills
        // beyond the sixth are not shown.
        for (var i = 0; i < skills.Length; i++) skills[i].txt = i < shown.Count && shown[i].Length > 0 ? Datas.getArString("Expedition.BuffName_i" + shown[i]) : "";
    }

    public void OnHandleBack() => MenuMgr.Instance.PopMenu(menuName);

    public override void Update()
    {
        base.Update();
        leaderBuffScrollList.Update();
    }

    public override void DrawItem()
    {
        // Built at the first draw and then kept, so Init must have filled skills, captions and
        // values by then. The order is the order of drawing.
        foreach (var part in parts ??= [
            leaderBack, leaderTitle, leaderFrame, leaderHead, leaderName, .. skills,
            boostBack, boostTitle, .. captions, .. values, leaderBuffScrollList])
            part.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        leaderBuffScrollList.Clear();
    }
}

/// <summary>A find that the expedition held then.</summary>
public sealed class SubEmailExpeditionBlessingLeaderBuffItem : ListItem
{
    public Label line = null!;

    public override void SetRowData(object? param)
    {
        // Data of another type leaves the row as it was.
        if (param is HashObject find) MistFindView.Show(MistFindView.Row(_Global.INT32(find["id"])), icon, title, description);
    }

    public override void DrawItem() => line.Draw();
}
