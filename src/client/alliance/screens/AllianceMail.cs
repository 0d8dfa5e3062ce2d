/*
 * Writes and sends a letter to one ruler or to the alliance, and keeps unfinished words as drafts.
 * Write opens it with an Argument; OnPush fills the fields from that or from a draft in
 * UnsentLetters, and shows the choice of recipients only to those with the right. senderFunc works
 * out the final type from the buttons and sends. OnPop calls KeepWords, so whatever still stands
 * in the fields on leaving is stored under the recipient's name and Kind.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A letter to one ruler, or to the whole alliance. Some officers may write to the officers alone, or in the alliance's name.</summary>
public sealed class AllianceMail : PopMenu
{
    internal const string User = "user", Everyone = "allianceall", Official = "alliancesys", ToOfficers = "alliance";
    /// <summary>
    /// How far the form moves down when the radio buttons need room above it.
    /// </summary>
    private const int Lower = 60;

    public Label line = null!, l_to1 = null!, l_to2 = null!, l_subject = null!, l_message = null!;
    public InputText it_subject = null!, it_message = null!;
    public Button btn_Send = null!, btn_Cancel = null!;
    public ToggleButton radio_everyone = null!, radio_officer = null!;
    public CheckBox chk_isOfficer = null!;

    private Argument data = new("", 0, "", User);
    private bool hasRight;
    private RectF innerRect;

    public override void Init()
    {
        base.Init();
        line.setBackground("between line", TextureType.DECORATION);
        foreach (var (label, key) in ((Label, string)[])[(l_to1, "Common.To"), (l_subject, "Common.Subject"), (l_message, "Common.Message")])
            label.txt = Datas.getArString(key) + ":";
        foreach (var (widget, key) in ((SimpleUIObj, string)[])
            [(btn_Send, "Common.Send_button"), (btn_Cancel, "Common.Cancel"), (radio_everyone, "Common.Everyone"),
                (radio_officer, "Common.Officers"), (chk_isOfficer, "Alliance.OnBehalfOfAlliance")])
            widget.txt = Datas.getArString(key);
        FormFields.Init(btn_Send, it_subject, it_message);
        it_message.setKeyboardMultiLine();
        (it_subject.maxChar, it_message.maxChar) = (Limits.LongestAllianceSubject, Limits.LongestLetter);
        l_to2.mystyle.RichText = false;
        btn_Send.OnClick = senderFunc;
        btn_Cancel.OnClick = close;
        radio_everyone.valueChangedFunc = _ => OnChangedRecipient(radio_everyone);
        radio_officer.valueChangedFunc = _ => OnChangedRecipient(radio_officer);
        // Read once here; OnPush relies on it each time the screen opens.
        hasRight = Alliance.Instance.IsHaveRights(AllianceRights.RightsType.SendOfficialMessage);
        (chk_isOfficer.picOnSelected, chk_isOfficer.picOnUnselected) = (
            TextureMgr.Instance.LoadTexture("check_box_1", TextureType.BUTTON),
            TextureMgr.Instance.LoadTexture("check_box_2", TextureType.BUTTON));
        chk_isOfficer.FocusSetup(false, false);
    }

    /// <param name="To">Whom the server sends it to: a ruler, or the alliance.</param>
    /// <param name="Type">"user", or "allianceall" for all members.</param>
    internal sealed record Argument(string Title, int To, string? Name, string Type, string Subject = "", string Message = "");

    /// <param name="title">A text's key: to whom one writes.</param>
    /// <param name="type">"user", or "allianceall" for all members.</param>
    public static void Write(string title, int to, string? name, string type = User) => MenuMgr.Instance.PushMenu(nameof(AllianceMail),
        new Argument(Datas.getArString(title), to, name, type), "trans_zoomComp");

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        data = param as Argument ?? new("", 0, "", "");
        title?.txt = data.Title;
        l_to2.txt = data.Name ?? "";
        // Places the recipient 10 beyond the label's text, whose width depends on the language:
        // with X 20 and a width of 40 the name starts at 70.
        l_to2.rect.X = l_to1.rect.X + l_to1.GetWidth() + 10;
        var (isNew, chooses) = (data is { Subject: "", Message: "" }, hasRight && data.Type is Everyone or Official);
        // Must come before the drafts are looked up: Kind reads this button, and one left selected
        // from an earlier letter would lead to the wrong draft.
        radio_officer.SetSelected(false);
        // A draft to the officers goes before one to everyone, and its find also decides which
        // radio button is set at the end. A letter that brings its own subject or message gets no
        // draft.
        var toOfficers = isNew && chooses ? UnsentLetters.Take(data.Name, kind: ToOfficers) : null;
        var begun = toOfficers ?? (isNew ? UnsentLetters.Take(data.Name, kind: Kind) : null);
        (it_subject.txt, it_message.txt) = (begun?.Subject ?? data.Subject, begun?.Body ?? data.Message);
        innerRect = new(0, chooses ? Lower : 0, rect.Width, rect.Height);
        foreach (var part in (UIObject[])[radio_everyone, radio_officer, chk_isOfficer]) part.SetVisible(chooses);
        // Comes last, as it replaces the name in l_to2 with the chosen group's caption. Drafts are
        // still filed under data.Name.
        if (chooses) OnChangedRecipient(toOfficers == null ? radio_everyone : radio_officer);
    }

    /// <summary>
    /// Separates the drafts, so that words meant for the officers do not turn up in a letter to
    /// everyone. An official letter shares its kind with one to everyone.
    /// </summary>
    private string Kind => data.Type == User ? "" : radio_officer is { visible: true, selected: true } ? ToOfficers : Everyone;

    public override void OnPop()
    {
        KeepWords();
        base.OnPop();
    }

    public override void KeepWords()
    {
        // Compares with what the caller passed in, not with a restored draft, so a draft opened
        // and left untouched is kept again. Blank or unchanged fields are not stored.
        if ((it_subject.txt, it_message.txt) is var written && written != ("", "") && written != (data.Subject, data.Message))
            UnsentLetters.Keep(new(data.Name, written.Item1, written.Item2), Kind);
    }

    private void OnChangedRecipient(ToggleButton chosen)
    {
        radio_everyone.SetSelected(chosen == radio_everyone);
        radio_officer.SetSelected(chosen == radio_officer);
        // Only a letter to everyone can be sent in the alliance's name; senderFunc ignores the box
        // while it is hidden.
        chk_isOfficer.SetVisible(chosen == radio_everyone);
        l_to2.txt = chosen.txt;
    }

    private void senderFunc()
    {
        InputText.closeActiveInput();
        var type = data.Type;
        // Hidden buttons do not count, so a writer without the right gets Everyone, whatever state
        // the buttons were left in.
        if (type != User) type = radio_officer is { visible: true, selected: true } ? ToOfficers : chk_isOfficer is { visible: true, IsSelect: true } ? Official : Everyone;
        // A copy of the words as sent: the answer comes later, when the fields may hold something
        // else.
        var sent = new LetterDraft(data.Name, it_subject.txt, it_message.txt);
        Alliance.Instance.reqAllianceSendMessage(data.To, "", sent.Subject, sent.Body, type, () =>
        {
            UnsentLetters.Forget(sent);
            if ((data.Name, it_subject.txt, it_message.txt) == (sent.To, sent.Subject, sent.Body))      // else he writes another one by now
            {
                (it_subject.txt, it_message.txt) = ("", "");
                // The fields are emptied first; otherwise OnPop would store the letter just sent
                // as a draft.
                close();
            }
            MenuMgr.Instance.PushMessage(Datas.getArString("ToastMsg.Alliance_MailSucess"));
        });
    }

    public override void DrawItem()
    {
        line.Draw();
        radio_everyone.Draw();
        radio_officer.Draw();
        // The form is drawn inside the group that innerRect moves down, the radio buttons outside
        // it, so they stay at the top.
        Gui.Current.BeginGroup(innerRect);
        foreach (var part in (ReadOnlySpan<UIObject>)[l_to1, l_to2, l_subject, it_subject, l_message, it_message, btn_Send, btn_Cancel, chk_isOfficer]) part.Draw();
        Gui.Current.EndGroup();
    }
}
