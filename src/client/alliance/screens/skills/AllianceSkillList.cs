/*
 * Shows either a scrolling list of skills or a notice in its place. OnPush stores who is told of a
 * click, SetData picks between the two views, and Update and Draw follow that choice through
 * menuType.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The skills of one kind, or a word where there are none of that kind.</summary>
public sealed class AllianceSkillList : UIObject
{
    public enum MENU_TYPE { NULL, NORMAL }

    public ScrollList skillList = null!;
    public AllianceSkillItem skillItem = null!;
    public Label nullBg = null!, nullDesc = null!;

    private MENU_TYPE menuType = MENU_TYPE.NORMAL;
    private Action<AvaAllianceSkill>? clickFunc;

    public override void Init()
    {
        base.Init();
        skillList.Init(skillItem);
        nullBg.setBackground("square_blackorg", TextureType.DECORATION);
        nullDesc.txt = Datas.getArString("Allianceshop.basicshopdesc");
    }

    public void OnPush(object? param) => clickFunc = param as Action<AvaAllianceSkill>;

    /// <summary>
    /// Null and empty differ: null brings up the notice, while an empty list stays a list without
    /// rows.
    /// </summary>
    public void SetData(List<AvaAllianceSkill>? data)
    {
        menuType = data == null ? MENU_TYPE.NULL : MENU_TYPE.NORMAL;
        if (data == null) return;
        // Rows get handleClick, not clickFunc itself, so a click reaches whichever function OnPush
        // stored last.
        skillList.SetData(data.Select(skill => new AllianceSkillItem.DataStruct(skill, handleClick)).ToList());
        skillList.UpdateData();
    }

    private void handleClick(AvaAllianceSkill skill) => clickFunc?.Invoke(skill);

    public override void Update()
    {
        base.Update();
        if (menuType == MENU_TYPE.NORMAL) skillList.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        if (menuType == MENU_TYPE.NORMAL) skillList.Draw();
        else
        {
            nullBg.Draw();
            nullDesc.Draw();
        }
        Gui.Current.EndGroup();
    }

    /// <summary>
    /// Only the rows are cleared; menuType and clickFunc stay until SetData and OnPush set them
    /// again.
    /// </summary>
    public override void OnPopOver() => skillList.Clear();
}
