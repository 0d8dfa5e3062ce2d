/*
 * Shows and edits the demands an alliance makes on those who want to join. Init wires the controls
 * once and builds two draw lists, OnPush loads an AllianceVO and decides by the player's rights
 * between input fields and plain labels, and ShowMode picks the list that DrawItem paints. Send
 * corrects the fields, sends them and writes the values back into the same AllianceVO when the
 * answer comes. An unticked box stands for no demand, which is level 1 and might 0.
 */
namespace Highmarch.Client;

/// <summary>Who may join the alliance: everybody, or rulers of a certain level and might. Officers with that right can change it.</summary>
public sealed class AllianceConditionPopup : PopMenu
{
    public Label m_lbNotice = null!, m_lbConditionLevel = null!, m_lbConditionMight = null!,
        m_labelForRecrutiting = null!, m_labelForRecrutitingTip = null!, m_lineTop = null!, m_lineBottom = null!;
    public CheckBox m_chkConditionLevel = null!, m_chkConditionMight = null!;
    public InputText m_editConditionLevel = null!, m_editConditionMight = null!;
    public SwitchButton m_switchForRecruiting = null!;
    public Button m_btnEdit = null!;

    private AllianceVO m_allianceInfo = new();
    /// <summary>
    /// m_activeShowList refers to one of the two other lists, so a control missing from the chosen
    /// one isn't drawn, whatever its own visibility.
    /// </summary>
    private UIObject[] m_arrayShowListForRecruiting = [], m_arrayShowListForNormalCondition = [], m_activeShowList = [];
    private bool m_isCanEdit, m_isSendRequest;

    /// <summary>
    /// Reads the field as it stands, without bounds; Send puts it within them before using the
    /// value. Unticked gives 1, whatever the field says.
    /// </summary>
    private int MinLevel => m_chkConditionLevel.IsSelect ? _Global.INT32(m_editConditionLevel.txt) : 1;
    private long MinMight => m_chkConditionMight.IsSelect ? _Global.INT64(m_editConditionMight.txt) : 0;

    public override void Init()
    {
        base.Init();
        m_isSendRequest = false;
        (m_lbNotice.txt, m_chkConditionLevel.txt, m_chkConditionMight.txt) =
            (Datas.getArString("Alliance.InfoReqDesc"), Datas.getArString("Common.Level"), Datas.getArString("Common.Might"));
        (m_labelForRecrutiting.txt, m_labelForRecrutitingTip.txt, m_btnEdit.txt) = (
            Datas.getArString("AllianceRecruitingMode.text"), Datas.getArString("AllianceRecruitingMode.Tips"),
            Datas.getArString("Common.Done"));
        foreach (var line in (Label[])[m_lineTop, m_lineBottom]) line.setBackground("between line", TextureType.DECORATION);
        FormFields.Init(m_btnEdit, m_editConditionLevel, m_editConditionMight);
        foreach (var field in (InputText[])[m_editConditionLevel, m_editConditionMight])
        {
            field.type = Engine.Keyboard.NumberPad;
            field.maxChar = 12;
        }
        // The handler reads m_allianceInfo when it runs, not now, so it falls back on the alliance
        // that OnPush has loaded since. The result goes to the label as well, though an editor
        // sees only the field.
        m_editConditionLevel.inputDoneFunc = text => m_lbConditionLevel.txt = Bounded(text, m_allianceInfo.minLevelCanJoin, 1, Limits.HighestLevelAsked);
        m_editConditionMight.inputDoneFunc = text => m_lbConditionMight.txt = Bounded(text, m_allianceInfo.minMightCanJoin, 0, Limits.HighestMightAsked);
        m_switchForRecruiting.SetDefaultInfo();
        m_switchForRecruiting.OnClick = ShowMode;
        m_btnEdit.changeToBlueNew();
        m_btnEdit.OnClick = Send;
        m_arrayShowListForRecruiting = [m_labelForRecrutiting, m_labelForRecrutitingTip, m_switchForRecruiting, m_btnEdit];
        m_arrayShowListForNormalCondition =
            [
                m_labelForRecrutiting, m_labelForRecrutitingTip, m_switchForRecruiting, m_lbNotice, m_chkConditionLevel,
                m_chkConditionMight, m_editConditionLevel, m_editConditionMight, m_lbConditionLevel, m_lbConditionMight, m_btnEdit];
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Keeps the caller's own object rather than a copy, so what Send's answer writes into it
        // is seen by its other holders. Any other parameter gives an empty record.
        m_allianceInfo = param as AllianceVO ?? new();
        m_isCanEdit = m_allianceInfo.HaveRights(AllianceRights.RightsType.ChangeJoinCondition);
        title?.mystyle.RichText = false;
        title?.txt = m_allianceInfo.name ?? "";
        // The switch means "open to everybody", the opposite of joinCheckMode; Send turns it round
        // again.
        m_switchForRecruiting.SetOn(!m_allianceInfo.joinCheckMode);
        m_switchForRecruiting.canNotClick = !m_isCanEdit;
        m_btnEdit.SetVisible(m_isCanEdit);
        m_chkConditionLevel.LockState = m_chkConditionMight.LockState = !m_isCanEdit;
        // Field and label for a value are never shown together: those with the right get the
        // field, others the label.
        foreach (var field in (InputText[])[m_editConditionLevel, m_editConditionMight]) field.SetVisible(m_isCanEdit);
        foreach (var label in (Label[])[m_lbConditionLevel, m_lbConditionMight]) label.SetVisible(!m_isCanEdit);
        ShowValues();
        // The boxes mirror the values that mean no demand: might 0 and level 1 leave them
        // unticked, while level 2 ticks its box.
        m_chkConditionMight.IsSelect = m_allianceInfo.minMightCanJoin > 0;
        m_chkConditionLevel.IsSelect = m_allianceInfo.minLevelCanJoin > 1;
        ShowMode();
    }

    private void ShowValues()
    {
        m_lbConditionLevel.txt = m_editConditionLevel.txt = _Global.GetString(m_allianceInfo.minLevelCanJoin);
        m_lbConditionMight.txt = m_editConditionMight.txt = _Global.GetString(m_allianceInfo.minMightCanJoin);
    }

    private void ShowMode() => m_activeShowList = m_switchForRecruiting.on ? m_arrayShowListForRecruiting : m_arrayShowListForNormalCondition;

    /// <summary>The digits of what was typed, within its bounds; nothing typed leaves what holds now.</summary>
    private static string Bounded(string text, long now, long least, long most) =>
        text.Length == 0 ? _Global.GetString(now) : _Global.GetString(Math.Clamp(_Global.INT64(getValidNumString(text)), least, most));

    /// <summary>
    /// Drops signs and separators too: "1,200" gives "1200" and "-5" gives "5".
    /// </summary>
    public static string getValidNumString(string text) => string.Concat(text.Where(char.IsAsciiDigit));

    private void Send()
    {
        if (m_isSendRequest) return;
        m_editConditionLevel.setDone();
        m_editConditionMight.setDone();
        InputText.closeActiveInput();
        // Corrects the controls, not the numbers, because MinLevel and MinMight read them again
        // below. A level of 0 unticks its box, and MinLevel then gives 1.
        if (MinLevel > Limits.HighestLevelAsked) m_editConditionLevel.txt = _Global.GetString(Limits.HighestLevelAsked);
        if (MinLevel < 1) m_chkConditionLevel.IsSelect = false;
        if (MinMight > Limits.HighestMightAsked) m_editConditionMight.txt = _Global.GetString(Limits.HighestMightAsked);
        if (MinMight < 0) m_chkConditionMight.IsSelect = false;
        // Keeps a second click from sending again before the answer has come.
        m_isSendRequest = true;
        m_btnEdit.changeToGreyNew();
        // Copies the values, so the answer stores what was sent and not what the controls hold by
        // then.
        var (might, level, open) = (MinMight, MinLevel, m_switchForRecruiting.on);
        VeskNet.UpdateAllianceJoinLimit(might, level, open ? "1" : "0", _ =>
        {
            m_isSendRequest = false;
            (m_allianceInfo.minMightCanJoin, m_allianceInfo.minLevelCanJoin, m_allianceInfo.joinCheckMode) = (might, level, !open);
            ShowValues();
            close();
        });
    }

    public override void DrawItem()
    {
        foreach (var part in m_activeShowList) part.Draw();
        m_lineTop.Draw();
        m_lineBottom.Draw();
    }
}
