/*
 * Shows one alliance skill as a clickable row. The list hands over a DataStruct of skill and click
 * handler through SetRowData, and UpdateData fills the labels by way of SkillHeader. A click goes
 * back through the handler with the row's current skill.
 */
namespace Highmarch.Client;

/// <summary>A skill of the alliance in the list: how far it is learned and what it does.</summary>
public sealed class AllianceSkillItem : FullClickItem
{
    public Label skillIcon = null!, lockMask = null!, lvLabel = null!, skillTitle = null!, skillDesc = null!, cutLine = null!;
    public ProgressBarWithBg progressBar = null!;
    public Button arrowBtn = null!;

    private DataStruct? itemData;

    public sealed record DataStruct(AvaAllianceSkill skillData, Action<AvaAllianceSkill> clickFunc);

    public override void Init()
    {
        base.Init();
        SkillHeader.Dress(skillIcon, lockMask, lvLabel, progressBar);
        (arrowBtn.mystyle.Normal.Background, arrowBtn.mystyle.Active.Background) =
            (TextureMgr.Instance.LoadTexture("button_flip_right_normal", TextureType.BUTTON), TextureMgr.Instance.LoadTexture("button_flip_right_down", TextureType.BUTTON));
        cutLine.setBackground("between line_list_small", TextureType.DECORATION);
        // Row and arrow share one handler, so a click on either opens the same skill.
        btnDefault.OnClick = arrowBtn.OnClick = Choose;
    }

    public override void SetRowData(object? data)
    {
        // Data of another type becomes null; then UpdateData leaves the labels as they were and
        // clicks do nothing.
        itemData = data as DataStruct;
        UpdateData();
    }

    public override void UpdateData()
    {
        if (itemData is not { skillData: var skill }) return;
        SkillHeader.Show(skill, skillIcon, progressBar, skillTitle, skillDesc);
        // The lock tells of unmet requirements only; the price in points isn't tested here.
        lockMask.SetVisible(!GameMain.Ava.Alliance.SkillToNextLevelRequirementSatisfied(skill));
    }

    private void Choose() => itemData?.clickFunc(itemData.skillData);

    public override void DrawItem()
    {
        base.DrawItem();
        foreach (var part in (ReadOnlySpan<UIObject>)[skillIcon, lockMask, progressBar, lvLabel, skillTitle, skillDesc, arrowBtn, cutLine]) part.Draw();
    }
}
