/*
 * Builds the page that sums up a city's strength. SetShowData uses the figures in showSkill if
 * they are there and otherwise requests them. Groups turns them into captioned rows of finished
 * text, and SetScrollView makes one view for each group. Most numbers come from the server; wall
 * might, march size, stealth level, gold bonus and storage are worked out from the client's own
 * models.
 */
namespace Highmarch.Client;

// What makes the city strong, in six groups. The server reckons most of it.
public sealed partial class Cities
{
    /// <summary>A group's caption and its rows: a name, a value, and whether the row is shaded.</summary>
    public sealed record Group(string Caption, (string Name, string Value, bool Shaded)[] Rows);

    public void SetShowData()
    {
        // Figures already held are shown at once, with no request; otherwise the two callbacks
        // take the reply or the failure.
        if (showSkill is { } skill) SetScrollView(Groups(skill));
        else VeskNet.GetShowSkills(okFunction, errorFunction);
    }

    private void SetScrollView(IEnumerable<Group> groups)
    {
        // The old views go first, or the groups would be added below those of the last showing.
        showScrollView.clearUIObject(true, true);
        foreach (var group in groups)
        {
            // Each group gets its own copy, so showItem stays a pattern. The copy is set up before
            // it takes its rows.
            var shown = Copies.Of(showItem);
            shown.Init();
            shown.SetRowData(group);
            showScrollView.addUIObject(shown);
        }
        // Placed once, after the last group has been added.
        showScrollView.AutoLayout();
    }

    /// <summary>
    /// Runs lazily: each group is put together only when the loop in SetScrollView asks for it, so
    /// the client's figures are read at that moment.
    /// </summary>
    private IEnumerable<Group> Groups(AllShowSkillData skill)
    {
        var city = GameMain.Instance.getCurCityId();
        var (attack, defense, train, hospital, economy) = (skill.attack, skill.defense, skill.train, skill.hospital, skill.economy);
        // The last row is reckoned here: wall defences whose requirements are all met count as
        // owned times might, so 10 pieces of might 4 add 40.
        yield return Of(3,
        [
            Row(1, Short(skill.totalMight), true), Row(65, Short(skill.kill), false), Row(3, Short(skill.stableMight), true),
            Row(4, Short(skill.technologyMight), false), Row(5, Short(skill.might), true), Row(6, Short(GetAllWallMight()), false),
        ]);
        // What the city's own troops gain has a plus, and what their foes lose has a minus.
        yield return Of(4,
        [
            Row(8, _Global.NumFormat(attack.marchLimit), true), Row(9, Short(getMaxMarchCount()), false), Row(10, Plus(attack.marchSpeedup), true),
            Row(11, Plus(attack.infantry.attack), false), Row(12, Plus(attack.cavalry.attack), true), Row(13, Plus(attack.archer.attack), false),
            Row(14, Plus(attack.infantry.life), true), Row(15, Plus(attack.cavalry.life), false), Row(16, Plus(attack.archer.life), true),
            Row(17, Minus(attack.infantry.foeEnemyAttack), false), Row(18, Minus(attack.cavalry.foeEnemyAttack), true), Row(19, Minus(attack.archer.foeEnemyAttack), false),
            Row(62, Minus(attack.cavalry.foeEnemyLife), false), Row(63, Minus(attack.archer.foeEnemyLife), true),
        ]);
        // The knight and the marshal come as numbers and are turned into names; the number 0 shows
        // as "-".
        yield return Of(5,
        [
            Row(20, Text(defense.defenseCapacity), true), Row(21, GetKnightName(), false), Row(64, GetMashalName(), true), Row(24, Short(defense.units), false),
        ]);
        // All rows are percents except the last, which is the highest stealth level researched.
        yield return Of(6,
        [
            Row(28, Plus(train.trainSpeedUp.cavalry), true), Row(29, Plus(train.trainSpeedUp.infantry), false), Row(27, Plus(train.trainSpeedUp.supply), true),
            Row(30, Plus(train.trainSpeedUp.archer), false), Row(31, Plus(train.trainCostDecrease), true), Row(32, Plus(train.trainTroopNumber), false),
            Row(33, Plus(train.fortifySpeedUp), true), Row(34, Plus(train.troopLoadPercent), false), Row(36, Plus(train.troopCostFood), true),
            Row(37, Plus(train.campaignAttack), false), Row(38, Plus(train.pictBoost), true), Row(39, Text(Research.Instance.getMaxLevelForType(Constant.Research.STEALTH)), false),
        ]);
        // Capacity and count are plain numbers; the other rows are percents.
        yield return Of(8,
        [
            Row(40, Plus(hospital.cureCost), true), Row(41, Plus(hospital.cureSpeed), false), Row(43, _Global.NumFormat(hospital.hospitalCap), true),
            Row(42, Text(hospital.hospitalCount), false), Row(44, Plus(hospital.hospitalCapFactor), true),
        ]);
        // The groups appear in the order they are yielded, not by caption number, so 8 stands
        // before 7.
        yield return Of(7,
        [
            Row(45, Plus(economy.constructSpeedup), true), Row(46, Plus(economy.techSpeedup), false), Row(47, Plus(economy.technologySpeedup), true),
            Row(48, Plus(economy.woodProductivity), false), Row(49, Plus(economy.stoneProductivity), true), Row(50, Plus(economy.oreProductivity), false),
            Row(51, Plus(economy.foodProductivity), true), Row(52, Plus(GetGoldBonus()), false), Row(53, Room(2, city), true), Row(54, Room(3, city), false),
            Row(55, Room(4, city), true), Row(56, Room(1, city), false), Row(57, _Global.NumSimlify2(Resource.Instance.GetProtCnt(city)), true),
            Row(58, Plus(economy.campaignResource), false), Row(59, Plus(economy.pictResource), true),
        ]);
    }

    private static Group Of(int caption, (string, string, bool)[] rows) => new(Datas.getArString("ShowSkill.Title_Text" + Text(caption)), rows);
    /// <summary>
    /// The number picks the text, not the place: row 65 stands second in its group. Shading is
    /// given by hand, so a row put in between means checking those after it.
    /// </summary>
    private static (string, string, bool) Row(int text, string value, bool shaded) => (Datas.getArString("ShowSkill.Desc_Text" + Text(text)), value, shaded);

    /// <summary>
    /// The figures are percents already: 15 becomes "+15%".
    /// </summary>
    private static string Plus(long number) => "+" + Text(number) + "%";
    private static string Minus(long number) => "-" + Text(number) + "%";
    private static string Short(long number) => _Global.NumSimlify(number, 3, true);
    private static string Room(int resource, int city) => Short(Resource.Instance.GetLimitForType(resource, city));

    /// <summary>The might of all wall defences that the city may build.</summary>
    public long GetAllWallMight() => Walls.Instance.GetTroopListInCurCity()
        .Where(troop => Utility.Instance.checkreq("f", troop.typeId, 1).All(row => row.ok)).Sum(troop => troop.owned * troop.might);

    /// <summary>
    /// Asks for the current city's limit, with no third party named in the call.
    /// </summary>
    public long getMaxMarchCount() => March.Instance.getTroopMax(GameMain.Instance.getCurCityId(), null, false);

    /// <summary>The one who leads the defence, and the marshal: "-" for nobody.</summary>
    public string GetKnightName() => Knight(showSkill?.defense.knightName ?? 0);
    /// <summary>
    /// Without figures from the server the number falls back to 0, which gives "-".
    /// </summary>
    public string GetMashalName() => Knight(showSkill?.defense.mashalName ?? 0);

    /// <summary>The knight's bare name, without what follows it.</summary>
    private static string Knight(long number)
    {
        if (number == 0) return "-";
        var name = General.Instance.getKnightShowName(Text(number), GameMain.Instance.getCurCityOrder());
        // "Ann the Bold" is cut at 3 and becomes "Ann". Without " the " the result is -1 and the
        // name stays whole, as it does if the words stand at the very start.
        var cut = name.IndexOf(" the ", StringComparison.Ordinal);
        return cut > 0 ? name[..cut] : name;
    }

    /// <summary>
    /// The technology's part is a fraction and the rest are percents: 0.15, a VIP bonus of 5 and an
    /// active tax item give 15 + 5 + 100 = 120. The cast drops any decimals, where GoldFigures
    /// rounds its parts.
    /// </summary>
    public int GetGoldBonus() =>
        (int)(100 * Technology.Instance.getGoldProductionIncrease() + Resource.getVipBonus(0) + (Resource.Instance.TaxItemBouns() ? 100 : 0));
}
