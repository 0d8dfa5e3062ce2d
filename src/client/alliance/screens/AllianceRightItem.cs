/*
 * Shows one right of an office as an icon, a name and a dividing line. SetRowData fills these from
 * a RightData, and a right that is not held gets the other icon and a grey name.
 */
namespace Highmarch.Client;

/// <summary>Something that an office may do, or may not.</summary>
public sealed class AllianceRightItem : ListItem
{
    public Label m_isHaveRightIcon = null!, m_name = null!, m_splitImg = null!;

    public sealed record RightData(bool isHaveRight, int rightsType);

    public override void Init()
    {
        base.Init();
        m_splitImg.setBackground("between line_list_small", TextureType.DECORATION);
    }

    public override void SetRowData(object? data)
    {
        if (data is not RightData right) return;
        m_isHaveRightIcon.setBackground(right.isHaveRight ? "icon_satisfactory" : "icon_unsatisfactory", TextureType.ICON);
        // The text keys count from 1 and rightsType from 0, so type 0 reads
        // "Alliance.OfficerPermission1".
        m_name.txt = Datas.getArString("Alliance.OfficerPermission" + _Global.GetString(right.rightsType + 1));
        m_name.SetNormalTxtColor(right.isHaveRight ? FontColor.New_Describe_Grey_1 : FontColor.Grey);
        m_splitImg.SetVisible(right.rightsType != 0);
    }

    public override void DrawItem()
    {
        m_splitImg.Draw();
        m_isHaveRightIcon.Draw();
        m_name.Draw();
    }
}
