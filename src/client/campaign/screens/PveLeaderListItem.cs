/*
 * Shows one place of a ranking: rank, name and score, with a highlight and a claim button on the
 * player's own place. Init wires the buttons, the setters choose how names are written and who is
 * told of a click, and SetRowData then fills the labels from a LeaderBoardItemInfo. The entry kept
 * in m_data is what the click handlers hand on, so a click reports the place last filled in. Draw
 * paints the parts inside the row's own rectangle.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A place in a ranking of the campaign, of the heroes or of the dungeon.</summary>
public sealed class PveLeaderListItem : ListItem
{
    public enum JUDGE_TYPE { USER_ID, ALLIANCE_ID }
    public enum DISPLAYE_NAME_TYPE { UER_NAME, ALLIANCE_NAME, UER_NAME_AND_ALLIANCE_NAME }
    public enum DISPLAYE_SCORE_TYPE { NORMAL, PERCENT }

    /// <summary>Which row is the player's own.</summary>
    public JUDGE_TYPE judgeType;
    public DISPLAYE_NAME_TYPE displayNameType;
    public DISPLAYE_SCORE_TYPE scoreType;
    public Label? pveName, pveScore, pveLine, pveBigLine;
    public float bigLineAlpha = 0.8f;
    public Button? arrawBtn, receiveBtn, btnDefault;
    /// <summary>The colour of the ruler's name, which stands below his alliance.</summary>
    public string colorStr = "6f5236";
    /// <summary>The colour of the ruler's name on the dark ground of the player's own place.</summary>
    public string ownColorStr = "f5d78e";
    public bool useDefaltColor = true;

    private Action? clickArrawFuncton;
    private Action<LeaderBoardItemInfo>? clickReceiveFuncton, clickFuncton;
    private LeaderBoardItemInfo? m_data;

    public LeaderBoardItemInfo? GetData() => m_data;

    public override void Init()
    {
        base.Init();
        pveLine?.setBackground("between line_list_small", TextureType.DECORATION);
        pveBigLine?.setBackground("Event_mytiao", TextureType.DECORATION);
        arrawBtn?.setNorAndActBG("button_moreinfo_small3_normal", "button_moreinfo_small3_normal");
        arrawBtn?.OnClick = () => clickArrawFuncton?.Invoke();
        // The button covers the whole row in the row's own coordinates, so rect must have its size
        // before Init.
        btnDefault?.rect = new(0, 0, rect.Width, rect.Height);
        btnDefault?.OnClick = () => Tell(clickFuncton);
        receiveBtn?.txt = Datas.getArString("PVP.Event_Leaderboard_Claim");
        receiveBtn?.OnClick = () => Tell(clickReceiveFuncton);
    }

    private void Tell(Action<LeaderBoardItemInfo>? about)
    {
        if (m_data != null) about?.Invoke(m_data);
    }

    /// <summary>
    /// Stores the choice without rewriting anything, so call it before SetRowData, which marks and
    /// colours the row by it.
    /// </summary>
    public void SetJudgeType(JUDGE_TYPE type) => judgeType = type;

    public void SetDisplayNameType(DISPLAYE_NAME_TYPE type)
    {
        displayNameType = type;
        ShowName();
    }

    /// <summary>
    /// Without the button the action is dropped, so the button has to be assigned before this is
    /// called.
    /// </summary>
    public void SetClickFunction(Action<LeaderBoardItemInfo> action) => clickFuncton = btnDefault == null ? null : action;
    public void SetClickReceiveFunction(Action<LeaderBoardItemInfo> action) => clickReceiveFuncton = receiveBtn == null ? null : action;
    public void SetArrawClickFunction(Action action) => clickArrawFuncton = arrawBtn == null ? null : action;

    public override void SetRowData(object? data)
    {
        m_data = data as LeaderBoardItemInfo;
        if (m_data == null) return;
        title?.txt = Text(m_data.rank);
        // In PERCENT the score counts tenths of a percent: 875 becomes 87.5% and 1000 becomes
        // 100%. The invariant culture keeps the point as decimal mark.
        pveScore?.txt = scoreType == DISPLAYE_SCORE_TYPE.PERCENT
            ? (m_data.score / 10.0).ToString("0.#", System.Globalization.CultureInfo.InvariantCulture) + "%"
            : _Global.NumFormat(m_data.score);
        ShowName();
        var own = Judge();
        pveBigLine?.SetVisible(own);
        // A missing board gives null here, which does not equal true, so the button stays hidden.
        receiveBtn?.SetVisible(own && LeaderBoardController.instance().GetLeaderBoard()?.hasReward == true);
        if (!useDefaltColor) return;
        foreach (var part in (Label?[])[title, pveScore, pveName]) part?.SetNormalTxtColor(own ? FontColor.Button_White : FontColor.Description_Light);
    }

    private void ShowName() => pveName?.txt = m_data == null ? "" : displayNameType switch
    {
        DISPLAYE_NAME_TYPE.ALLIANCE_NAME => _Global.Plain(m_data.allianceName),
        DISPLAYE_NAME_TYPE.UER_NAME_AND_ALLIANCE_NAME => $"{_Global.Plain(m_data.allianceName)}\n<color=#{(Judge() ? ownColorStr : colorStr)}>{_Global.Plain(m_data.displayName)}</color>",
        _ => _Global.Plain(m_data.displayName),
    };

    /// <summary>
    /// Reads m_data without a check; both callers make sure first that it isn't null.
    /// </summary>
    private bool Judge() => judgeType == JUDGE_TYPE.USER_ID ? m_data!.userID == Datas.Instance.tvuid() : m_data!.allianceId == Alliance.Instance.MyAllianceId();

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        pveLine?.Draw();
        var saved = gui.Color;
        // Multiplies the alpha in force, so a row faded to 0.5 draws this line at 0.4; the colour
        // is put back before the other parts.
        gui.Color = saved with { A = saved.A * bigLineAlpha };
        pveBigLine?.Draw();
        gui.Color = saved;
        foreach (var part in (ReadOnlySpan<UIObject?>)[title, pveName, pveScore, arrawBtn, receiveBtn, btnDefault]) part?.Draw();
        gui.EndGroup();
    }
}
