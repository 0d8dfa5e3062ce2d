using System.Globalization;

namespace Highmarch.Client;

// What makes the city strong, in six groups. The server reckons most of it.
public sealed partial class Cities
{
    /// <summary>A group's caption and its rows: a text key, a value, and whether the row is shaded.</summary>
    public sealed record Group(string Caption, (string Text, string Value, bool Shaded)[] Rows);

    public void SetShowData()
    {
        if (showSkill == null) VeskNet.GetShowSkills(okFunction, _ => { });
        else SetScrollView(Groups());
    }

    private void SetScrollView(IEnumerable<Group> groups)
    {
        showScrollView.clearUIObject(true, true);
        foreach (var group in groups)
        {
            var shown = Copies.Of(showItem);
            shown.Init();
            shown.SetRowData(group);
            showScrollView.addUIObject(shown);
        }
        showScrollView.AutoLayout();
    }

    private IEnumerable<Group> Groups()
    {
        var city = GameMain.Instance.getCurCityId();
        yield return new("ShowSkill.Title_Text3",
        [
            Row(1, Short("totalMight"), true), Row(65, Short("kills"), false), Row(3, Short("stableMight"), true),
            Row(4, Short("technologyMight"), false), Row(5, Short("might"), true), Row(6, Short(GetAllWallMight()), false),
        ]);
        yield return new("ShowSkill.Title_Text4",
        [
            Row(8, Plain("attack", "marchLimit"), true), Row(9, Short(getMaxMarchCount()), false), Row(10, Plus("attack", "marchSpeedup"), true),
            Row(11, Plus("attack", "infantry", "attack"), false), Row(12, Plus("attack", "cavalry", "attack"), true), Row(13, Plus("attack", "archer", "attack"), false),
            Row(14, Plus("attack", "infantry", "life"), true), Row(15, Plus("attack", "cavalry", "life"), false), Row(16, Plus("attack", "archer", "life"), true),
            Row(17, Minus("infantry", "foeEnemyAttack"), false), Row(18, Minus("cavalry", "foeEnemyAttack"), true), Row(19, Minus("archer", "foeEnemyAttack"), false),
            Row(62, Minus("cavalry", "foeEnemyLife"), false), Row(63, Minus("archer", "foeEnemyLife"), true),
        ]);
        yield return new("ShowSkill.Title_Text5",
        [
            Row(20, Plain("defense", "defenseCapacity"), true), Row(21, Knight("knightName"), false), Row(64, Knight("mashalName"), true), Row(24, Short("defense", "units"), false),
        ]);
        yield return new("ShowSkill.Title_Text6",
        [
            Row(28, Plus("train", "trainSpeedUp", "cavalry"), true), Row(29, Plus("train", "trainSpeedUp", "infantry"), false), Row(27, Plus("train", "trainSpeedUp", "supply"), true),
            Row(30, Plus("train", "trainSpeedUp", "archer"), false), Row(31, Plus("train", "trainCostDecrease"), true), Row(32, Plus("train", "trainTroopNumber"), false),
            Row(33, Plus("train", "fortifySpeedUp"), true), Row(34, Plus("train", "troopLoadPercent"), false), Row(36, Plus("train", "troopCostFood"), true),
            Row(37, Plus("train", "campaignAttack"), false), Row(38, Plus("train", "pictBoost"), true), Row(39, Text(Research.Instance.getMaxLevelForType(Constant.Research.STEALTH)), false),
        ]);
        yield return new("ShowSkill.Title_Text8",
        [
            Row(40, Plus("hospital", "cureCost"), true), Row(41, Plus("hospital", "cureSpeed"), false), Row(43, Plain("hospital", "hospitalCap"), true),
            Row(42, Plain("hospital", "hospitalCount"), false), Row(44, Plus("hospital", "hospitalCapFactor"), true),
        ]);
        yield return new("ShowSkill.Title_Text7",
        [
            Row(45, Plus("economy", "constructSpeedup"), true), Row(46, Plus("economy", "techSpeedup"), false), Row(47, Plus("economy", "technologySpeedup"), true),
            Row(48, Plus("economy", "woodProductivity"), false), Row(49, Plus("economy", "stoneProductivity"), true), Row(50, Plus("economy", "oreProductivity"), false),
            Row(51, Plus("economy", "foodProductivity"), true), Row(52, "+" + Text(GetGoldBonus()) + "%", false), Row(53, Room(2, city), true), Row(54, Room(3, city), false),
            Row(55, Room(4, city), true), Row(56, Room(1, city), false), Row(57, _Global.NumSimlify2(Resource.Instance.GetProtCnt(city)), true),
            Row(58, Plus("economy", "campaignResource"), false), Row(59, Plus("economy", "pictResource"), true),
        ]);
    }

    private static (string, string, bool) Row(int text, string value, bool shaded) => ("ShowSkill.Desc_Text" + Text(text), value, shaded);

    private long Number(params ReadOnlySpan<string> path) => _Global.INT64(showSkill!.At(path));
    private string Plain(params ReadOnlySpan<string> path) => Text(Number(path));
    private string Plus(params ReadOnlySpan<string> path) => "+" + Text(Number(path)) + "%";
    private string Minus(string troop, string what) => "-" + Text(Number("attack", troop, what)) + "%";
    private string Short(params ReadOnlySpan<string> path) => Short(Number(path));
    private static string Short(long number) => _Global.NumSimlify(number, 3, true);
    private static string Room(int resource, int city) => Short(Resource.Instance.GetLimitForType(resource, city));
    private static string Text(long number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>The might of all wall defences that the city may build.</summary>
    public long GetAllWallMight() => Walls.Instance.GetTroopListInCurCity()
        .Where(troop => Utility.Instance.checkreq("f", troop.typeId, 1).All(row => row.ok)).Sum(troop => troop.owned * troop.might);

    public long getMaxMarchCount() => March.Instance.getTroopMax(GameMain.Instance.getCurCityId(), null, false);

    /// <summary>A knight without what follows his name.</summary>
    private string Knight(string role)
    {
        var number = Number("defense", role);
        if (number == 0) return "-";
        var name = General.Instance.getKnightShowName(Text(number), GameMain.Instance.getCurCityOrder());
        var cut = name.IndexOf(" the ", StringComparison.Ordinal);
        return cut > 0 ? name[..cut] : name;
    }

    public int GetGoldBonus() =>
        (int)(100 * Technology.Instance.getGoldProductionIncrease() + Resource.getVipBonus(0) + (Resource.Instance.TaxItemBouns() ? 100 : 0));
}
