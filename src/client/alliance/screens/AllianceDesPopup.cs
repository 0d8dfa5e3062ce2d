/*
 * Shows an alliance's two texts on two tabs and lets those with the right rewrite them. Each tab
 * has its CInfoTypeDat, where SrcInfo feeds the label and InputInfo the input field; m_activeDat
 * refers to the one on show. OnPush builds both and fetches unsent drafts. btnDone_Click switches
 * between reading and writing and sends a changed text, whose answer goes to Kept. KeepWords lays
 * aside what hasn't been accepted, also when the popup closes.
 */
namespace Highmarch.Client;

/// <summary>The alliance's description and its word of welcome. Officers with that right can change both; what is unfinished stays with its text.</summary>
public sealed class AllianceDesPopup : PopMenu
{
    public enum EInfoType { InfoType_Description, InfoType_WelcomeInfo }

    public Label lblDes = null!, lblTips = null!;
    public InputText input_des = null!;
    public Button btnDone = null!;
    public ToolBar m_infoTypeCtrl = null!;

    private AllianceVO alliance = new();
    /// <summary>
    /// After OnPush, m_activeDat is one of the other two objects, not a copy; the methods tell the
    /// tabs apart by comparing references.
    /// </summary>
    private CInfoTypeDat m_datDescription = new("", default), m_datWelcome = new("", default), m_activeDat = new("", default);
    private bool m_haveModifiedPromise;

    /// <summary>One of the texts, as it is kept and as it is being written.</summary>
    private sealed class CInfoTypeDat(string? text, EInfoType type)
    {
        public string SrcInfo = text ?? "", InputInfo = text ?? "";
        /// <summary>As the realm had it when the player last heard of it.</summary>
        public string Seen = text ?? "";
        public bool IsEditing;
        public EInfoType InfoType => type;

        /// <summary>Whether anything has changed.</summary>
        public bool DoSubmit(string text)
        {
            (InputInfo, IsEditing) = (text, false);
            // SrcInfo isn't changed here, so the label shows the old text until Kept has the
            // answer. An unchanged text ends the editing without a request.
            return text != SrcInfo;
        }
    }

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("Alliance.Description_1");
        btnDone.OnClick = btnDone_Click;
        input_des.Init();
        input_des.setKeyboardMultiLine();
        lblDes.mystyle.RichText = false;
        m_infoTypeCtrl.Init();
        m_infoTypeCtrl.toolbarStrings = [Datas.getArString("Common.Description"), Datas.getArString("AllianceWelcomemsg.Tabname")];
        m_infoTypeCtrl.indexChangedFunc = index => priv_changeInfoType(index == 1 ? m_datWelcome : m_datDescription);
        lblTips.SetNormalTxtColor(FontColor.New_Payment_Grey);
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        alliance = param as AllianceVO ?? new();
        m_datDescription = new(alliance.description, EInfoType.InfoType_Description);
        m_datWelcome = new(alliance.welcomeMessage, EInfoType.InfoType_WelcomeInfo);
        m_haveModifiedPromise = alliance.HaveRights(AllianceRights.RightsType.ChangeDescription);
        // A draft goes into InputInfo alone: the label still shows the alliance's text, and the
        // draft appears once the player starts to edit.
        foreach (var words in m_haveModifiedPromise ? Both : [])
            if (UnsentLetters.Take(Draft("").To, kind: Kind(words)) is { } begun) words.InputInfo = begun.Body;
        btnDone.SetVisible(m_haveModifiedPromise);
        // Set before the call, so that priv_changeInfoType sees no change of tab and takes nothing
        // from an input left over from an earlier opening.
        m_activeDat = m_datDescription;
        priv_changeInfoType(m_datDescription);
    }

    protected override object?[] Now => [Alliance.Instance.MyOfficerType()];

    protected override void ShowNow()
    {
        // Asks Alliance.Instance afresh, as the office in the record given to OnPush may be out of
        // date. Texts and input stay untouched.
        m_haveModifiedPromise = Alliance.Instance.IsHaveRights(AllianceRights.RightsType.ChangeDescription);
        btnDone.SetVisible(m_haveModifiedPromise);
        ShowTips();
    }

    private CInfoTypeDat[] Both => [m_datDescription, m_datWelcome];

    /// <summary>As a text is kept while nobody has sent it: who edits it again finds it.</summary>
    private LetterDraft Draft(string text) => new(_Global.GetString(alliance.allianceId), "", text);

    /// <summary>
    /// Both drafts bear the same alliance's id, so the kind is what keeps them apart.
    /// </summary>
    private static string Kind(CInfoTypeDat words) => words.InfoType.ToString();

    public override void OnPop()
    {
        KeepWords();
        base.OnPop();
    }

    public override void KeepWords()
    {
        // While a text is being written, its newest state is only in the input field.
        if (m_activeDat.IsEditing) m_activeDat.InputInfo = input_des.txt;
        foreach (var words in Both)
        {
            var told = words == m_datWelcome ? alliance.welcomeMessage : alliance.description;
            // Empty texts and those equal to the alliance's aren't kept. One that was sent but not
            // answered still differs, so it is kept too, until Kept forgets it on success.
            if (words.InputInfo != "" && words.InputInfo != (told ?? "")) UnsentLetters.Keep(Draft(words.InputInfo), Kind(words));
        }
    }

    private void priv_changeInfoType(CInfoTypeDat next)
    {
        // Must come before m_activeDat moves on, or the typed words would be lost or land in the
        // other tab's data.
        if (m_activeDat != next && m_activeDat.IsEditing) m_activeDat.InputInfo = input_des.txt;
        InputText.closeActiveInput();
        m_activeDat = next;
        priv_changeEditingMode();
    }

    private void priv_changeEditingMode()
    {
        var edits = m_activeDat.IsEditing;
        (input_des.txt, lblDes.txt) = (m_activeDat.InputInfo, m_activeDat.SrcInfo);
        input_des.SetVisible(edits);
        lblDes.SetVisible(!edits);
        btnDone.txt = Datas.getArString(edits ? "Common.Done" : "Common.Edit");
        ShowTips();
    }

    private void ShowTips()
    {
        var welcome = m_activeDat.InfoType == EInfoType.InfoType_WelcomeInfo;
        lblTips.txt = Datas.getArString(welcome ? "AllianceWelcomemsg.Tips" : "Alliance.CanNotChangeDescription");
        // The welcome tip is for everybody; the description's tip only tells those without the
        // right that they can't change it.
        lblTips.SetVisible(welcome || !m_haveModifiedPromise);
    }

    private void btnDone_Click()
    {
        InputText.closeActiveInput();
        // The player may change tabs before the answer, so the callback gets the data that was
        // sent, not m_activeDat.
        var shown = m_activeDat;
        if (!shown.IsEditing) shown.IsEditing = true;
        else
        {
            var text = input_des.txt;       // by the time of the answer the player may be writing on
            if (shown.DoSubmit(text))
                VeskNet.UpdateAllianceDes(alliance.allianceId, _Global.GetString((int)shown.InfoType), text, shown.Seen, reply => Kept(reply, shown, text));
        }
        priv_changeEditingMode();
    }

    private void Kept(HashObject reply, CInfoTypeDat which, string text)
    {
        // A refusal changes nothing here, so InputInfo still has the player's words and KeepWords
        // can save them.
        if (!_Global.GetBoolean(reply["ok"])) return;
        // A newer text in the reply wins over the one sent: it replaces the record's text, Seen
        // and SrcInfo. InputInfo keeps the player's own words, which editing brings up again.
        var newer = reply["newer"] is { } other ? _Global.GetString(other) : null;
        if (which.InfoType == EInfoType.InfoType_WelcomeInfo) alliance.welcomeMessage = newer ?? text; else alliance.description = newer ?? text;
        which.Seen = newer ?? text;
        if (newer == null)
        {
            UnsentLetters.Forget(Draft(text));
            MenuMgr.Instance.PushMessage(Datas.getArString("Common.actionSucess"));
        }
        else ErrorMgr.Instance.PushError("", Datas.getArString("Alliance.DescriptionIsNewer"));
        if (which == m_activeDat || newer != null) which.SrcInfo = which.Seen;
        // Left out while the player writes, because it would put the stored InputInfo over what he
        // is typing.
        if (!m_activeDat.IsEditing) priv_changeEditingMode();
    }

    public override void DrawItem()
    {
        lblDes.Draw();
        input_des.Draw();
        btnDone.Draw();
        lblTips.Draw();
        m_infoTypeCtrl.Draw();
    }
}
