/*
 * Shows what each office may do and lets an officer pick a new one for a member. Open pushes the
 * screen and then calls SetData, which decides what may be picked and selects the member's present
 * office. Select only marks an office and lists its rights; the choice reaches the caller's
 * callback when OK is pressed. Offices count from 1, while m_right and selected count from 0,
 * hence the many steps of one.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The offices and what each may do. An officer gives a member another one here.</summary>
public sealed class AllianceMemberRightsMenu : PopMenu
{
    private const string Screen = "AllianceMemberRightsMenu";
    private const float Dimmed = 0.62f;

    public ToggleButton[] m_right = [];
    public ScrollList m_rightScrollList = null!;
    public AllianceRightItem m_rightItem = null!;
    public Button m_btnOk = null!, m_btnCancel = null!;
    public Label permissionLabel = null!, line = null!;

    private int selected = -1;
    private Action<int, int>? m_onOKClick;

    public int MemberUserID { get; private set; }

    /// <summary>Opens it for a member of that office; -1: for nobody in particular.</summary>
    public static void Open(int user, int office, bool isReadOnly, Action<int, int>? onOKClick)
    {
        MenuMgr.Instance.PushMenu(Screen, null, "trans_zoomComp");
        MenuMgr.Instance.getMenuAndCall(Screen, menu => (menu as AllianceMemberRightsMenu)?.SetData(user, office, isReadOnly, onOKClick));
    }

    public override void Init()
    {
        base.Init();
        selected = -1;
        title?.txt = Datas.getArString("Alliance.PositionLabel");
        (m_btnOk.txt, m_btnCancel.txt, permissionLabel.txt) = (Datas.getArString("Common.OK_Button"),
            Datas.getArString("Common.Cancel"), Datas.getArString("Alliance.PermissionListLabel"));
        line.setBackground("between line", TextureType.DECORATION);
        for (var i = 0; i < m_right.Length; i++)
        {
            // The copy is needed: the handlers would otherwise share i and see its value after the
            // loop, one past the last office.
            var office = i;
            m_right[i].Init();
            m_right[i].txt = Alliance.getPositionStr(i + 1);
            m_right[i].SetFont(FontSize.Font_18);
            m_right[i].valueChangedFunc = _ => Select(office);
        }
        m_rightScrollList.Init(m_rightItem);
        m_btnCancel.OnClick = close;
    }

    public void SetData(int usrID, int userOfficerType, bool isReadOnly, Action<int, int>? onOKClick)
    {
        // With an office of 0 or less the screen stays as Init left it, with none selected.
        if (userOfficerType <= 0) return;
        var own = Alliance.Instance.MyOfficerType();
        // A smaller number is a higher office. The Chancellor may pick any, and read-only locks
        // all. Others may only give offices below their own, and only to members below them: with
        // own 3 and a member of office 5, offices 1 to 3 are locked; with a member of office 3,
        // all are.
        for (var i = 0; i < m_right.Length; i++)
            m_right[i].disabled = own == Constant.Alliance.Chancellor || isReadOnly ? isReadOnly : i + 1 <= own || own >= userOfficerType;
        // Without buttons below it the list shows more.
        m_rightScrollList.rect.Height = (isReadOnly ? m_btnOk.rect.Bottom : m_btnOk.rect.Y) - 12 - m_rightScrollList.rect.Y;
        Select(userOfficerType - 1);
        m_btnOk.SetVisible(!isReadOnly);
        m_btnCancel.SetVisible(!isReadOnly);
        (m_onOKClick, MemberUserID) = (onOKClick, usrID);
        // Reads selected when pressed, so it passes the latest choice. It does not close the
        // screen; that is left to the callback.
        m_btnOk.OnClick = () => m_onOKClick?.Invoke(MemberUserID, selected + 1);
    }

    private void Select(int office)
    {
        selected = office;
        for (var i = 0; i < m_right.Length; i++) m_right[i].SetSelected(i == office);
        // Lists every right, held or not, by running through the numbers from 0 to RightsTypeCnt -
        // 1.
        m_rightScrollList.SetData(Enumerable.Range(0, AllianceRights.RightsTypeCnt)
            .Select(right => new AllianceRightItem.RightData(AllianceRights.IsHaveRights(office + 1, (AllianceRights.RightsType)right), right)).ToList());
    }

    public override void Update()
    {
        base.Update();
        m_rightScrollList.Update();
    }

    public override void DrawItem()
    {
        line.Draw();
        permissionLabel.Draw();
        var gui = Gui.Current;
        var color = gui.Color;
        foreach (var office in m_right)
        {
            // Dims locked offices but not the selected one, so the member's present office stays
            // readable even if it can't be changed.
            gui.Color = office is { disabled: true, selected: false } ? new(color.R * Dimmed, color.G * Dimmed, color.B * Dimmed, color.A) : color;
            office.Draw();
        }
        // Gui.Color applies to whatever is drawn next, so it must be restored before the list and
        // the buttons.
        gui.Color = color;
        m_rightScrollList.Draw();
        m_btnOk.Draw();
        m_btnCancel.Draw();
    }

    public override void OnPopOver()
    {
        m_rightScrollList.Clear();
        m_rightScrollList.ClearData2();
        base.OnPopOver();
    }
}
