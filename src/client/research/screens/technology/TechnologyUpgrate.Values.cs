/*
 * Fills the labels that compare the current level of a technology with the next. SetData calls
 * SetMightValue on each showing, before it turns to the top level, and DrawItem draws the labels
 * through Values.
 */
namespace Highmarch.Client;

// What a technology gives and how mighty it makes, now and with the next level.
public sealed partial class TechnologyUpgrate
{
    public Label l_curLevel = null!, l_curLevelValue = null!, l_curMignt = null!, l_curMightValue = null!;
    public Label l_nextLevel = null!, l_curNextLevelValue = null!, l_nextMight = null!, l_nextMightValue = null!;

    private Label[] Values => field ??= [l_curLevel, l_curLevelValue, l_curMignt, l_curMightValue, l_nextLevel, l_curNextLevelValue, l_nextMight, l_nextMightValue];

    public void SetMightValue(TechnologyInfo skill)
    {
        var (id, level) = (skill.skillID, skill.curLevel);
        l_curLevel.txt = Datas.getArString("TechModal.Lv") + _Global.GetString(level) + ":";
        l_nextLevel.txt = Datas.getArString("TechModal.NextLv") + ":";
        l_curMignt.txt = l_nextMight.txt = Datas.getArString("TechModal.Might") + ":";
        l_curMightValue.txt = "+" + _Global.NumFormat(level == 0 ? 0 : Lab.getMightValue(id, level));
        l_nextMightValue.txt = "+" + _Global.NumFormat(Lab.getMightValue(id, level + 1));
        // The column of the effect is looked up for level 1 and used for both levels. At level 0
        // the gain is "+0" for column 12, a count, and "+0%" for column 6, where a value of 250
        // reads "+2.5%".
        var position = Lab.getEffectIndex(id, 1);
        l_curLevelValue.txt = level == 0 ? TechnologyGain.Nothing(position) : TechnologyGain.Text(position, Lab.getEffectString(id, level, position));
        l_curNextLevelValue.txt = TechnologyGain.Text(position, Lab.getEffectString(id, level + 1, position));
        // At the top level nothing follows, so the right-hand values are hidden, whatever was
        // written to them above.
        foreach (var label in (Label[])[l_nextLevel, l_curNextLevelValue, l_nextMight, l_nextMightValue]) label.SetVisible(level != skill.maxLevel);
    }
}
