/*
 * Shows one attack on a page of its own, pushed over the watchtower's list. Init sets the fixed
 * captions once, and OnPush fills in what is known of the attack, with a hint to upgrade the tower
 * wherever something is not. Update counts down the arrival, and Follow swaps in the newer record
 * of the same march after the list was read again.
 */
namespace Highmarch.Client;

/// <summary>All that the watchtower sees of one attack. What it doesn't see asks for a higher tower.</summary>
public sealed class ComingAttackDetail : ComposedUIObj
{
    public Button btnBack = null!;
    public Label title = null!, l_bg = null!, target = null!, arrivalTime = null!, attacker = null!, alliance = null!, armySize = null!, generalLevel = null!;
    public Label targetContent = null!, arrivalTimeContent = null!, attackerContent = null!, allianceContent = null!, armySizeContent = null!, generalLevelContent = null!;
    public ScrollList detail = null!;
    public EnemyItem enemyItem = null!;

    /// <summary>
    /// Starts as an empty attack, so that Update and Follow have something to read before the first
    /// OnPush.
    /// </summary>
    private AttackInfo attackInfo = new();
    private long shown;

    /// <summary>
    /// Looked up at each use, so it follows the texts that are loaded then.
    /// </summary>
    private static string Higher => Datas.getArString("WatchTower.UpgradeMsg");

    public void Init(NavigatorController pages)
    {
        component =
        [
            l_bg, btnBack, title, target, targetContent, arrivalTime, arrivalTimeContent, attacker, attackerContent, alliance, allianceContent, armySize, armySizeContent,
            generalLevel, generalLevelContent, detail,
        ];
        btnBack.OnClick = pages.pop;
        title.txt = Datas.getArString("WatchTower.IncomingAttacks");
        // The arrival caption is missing here because it depends on the march; OnPush sets it.
        foreach (var (label, key) in new[]
        {
            (target, "Common.Target"), (attacker, "Common.Attacker"), (alliance, "Common.Alliance"), (armySize, "WatchTower.ArmySize"), (generalLevel, "WatchTower.GeneralLevel"),
        }) label.txt = Datas.getArString(key);
        detail.Init(enemyItem);
    }

    public void OnPush(AttackInfo attack)
    {
        (attackInfo, shown) = (attack, -1);
        targetContent.txt = AttackItem.TargetOf(attack);
        arrivalTime.txt = Datas.getArString(AttackItem.ArrivalKey(attack));
        // Stays only if the attack's time may not be shown; otherwise the next Update replaces it.
        arrivalTimeContent.txt = Higher;
        (attackerContent.txt, allianceContent.txt) = (attack.attackerName, attack.KnowsAlliance ? attack.allianceName : Higher);
        // An empty size means unknown, as does a general's level below 1 in the next line.
        armySizeContent.txt = attack.armySize == "" ? Higher : _Global.NumFormat(_Global.INT64(attack.armySize));
        generalLevelContent.txt = attack.generalLevel < 1 ? Higher : Knight.MarkedLevel(attack.generalLevel);
        // ToList runs the iterator at once, so the rows are those of the attack at this push;
        // Follow doesn't rebuild them.
        detail.SetData(Rows().ToList());
        detail.ResetPos();
    }

    /// <summary>
    /// Two kinds of troops and no studies make five rows: a heading, the two troops, the second
    /// heading and one remark.
    /// </summary>
    private IEnumerable<EnemyItem.Row> Rows()
    {
        yield return new("", Datas.getArString("Common.Troops"), "");
        if (attackInfo.troops.Count == 0) yield return new("", Higher, "");
        foreach (var troop in attackInfo.troops)
            yield return new("ui_" + troop.typeId, troop.troopName, troop.description == "" ? "" : _Global.NumFormat(_Global.INT64(troop.description)));
        yield return new("", Datas.getArString("WatchTower.EnemyResearch"), "");
        // No studies can mean two things: the enemy has none, or the tower can't see them.
        // KnowsStudies decides which is told.
        if (attackInfo.techs.Count == 0) yield return new("", attackInfo.KnowsStudies ? Datas.getArString("Common.None") : Higher, "");
        foreach (var tech in attackInfo.techs) yield return new("timg_" + tech.tid, tech.name, _Global.GetString(tech.level));
    }

    /// <summary>The list was read anew: the march that is shown may have other times, or be there already.</summary>
    public void Follow()
    {
        // Found by its key, since the reread list may hold a new object. If the march is gone, the
        // end time 0 makes Update count zero seconds left.
        if (Watchtower.Instance.FindAttackItem(attackInfo.marchKey) is { } known) attackInfo = known;
        else attackInfo.endTime = 0;
    }

    public override void Update()
    {
        base.Update();
        var left = Math.Max(0, attackInfo.endTime - GameMain.unixtime);
        // Writes the text only when the second changes. OnPush sets shown to -1, which the clamped
        // time can't equal, so the first is written.
        if (!attackInfo.showTime || left == shown) return;
        shown = left;
        arrivalTimeContent.txt = _Global.timeFormatStr(left);
    }

    public void Clear() => detail.Clear();
}
