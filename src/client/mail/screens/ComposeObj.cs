using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The form of a mail, or of an invitation into the player's alliance. It opens with a <see cref="LetterDraft"/>.</summary>
public sealed class ComposeObj : UIObject
{
    public const int InviteMail = 1;

    public Label title = null!, labelTo = null!, labelSubject = null!, inviteIcon = null!;
    public InputText inputTo = null!, inputSubject = null!;
    public InputTextArea inputMessage = null!;
    public Button btnSend = null!;

    private Hashtable param = [];
    private int _Type;
    /// <summary>What stood there before he wrote.</summary>
    private (string Subject, string Body) given;

    public override void Init()
    {
        base.Init();
        FormFields.Init(btnSend, inputTo, inputSubject, inputMessage.Text);
        inputMessage.Init();
        btnSend.OnClick = handleSend;
        (btnSend.txt, labelSubject.txt, labelTo.txt) = (Datas.getArString("Common.Send_button"), Datas.getArString("Common.Subject"), Datas.getArString("Common.To"));
    }

    public void setData(LetterDraft letter)
    {
        given = (letter.Subject, letter.Body);
        _Type = letter.Type;
        if ((_Type == InviteMail || letter is { IsFixed: false, Body: "" }) && UnsentLetters.Take(letter.To, letter.Subject, Kind) is { } begun)
            letter = letter with { To = begun.To, Subject = begun.Subject, Body = begun.Body };
        Fill(inputTo, Limits.LongestName, letter.To ?? "");
        Fill(inputSubject, Limits.LongestSubject, letter.Subject);
        inputMessage.Text.maxChar = Limits.LongestLetter;
        inputMessage.SetTextContent(letter.Body);
        (title.txt, param) = (letter.Title is { Length: > 0 } heading ? heading : Datas.getArString("Mail.NewLetter"), letter.Param);
        inviteIcon.setBackground("Invitations_small2", TextureType.DECORATION);
        inviteIcon.SetVisible(_Type == InviteMail);

        void Fill(InputText field, int most, string text)
        {
            (field.maxChar, field.txt) = (most, text);
            field.SetDisabled(letter.IsFixed);
        }
    }

    /// <summary>The form is left: it keeps no keyboard open, and what was written and not sent is there next time.</summary>
    public void clearKeyboard()
    {
        InputText.closeActiveInput();
        KeepWords();
    }

    public void KeepWords()
    {
        var (subject, message) = (inputSubject.txt, inputMessage.Text.txt);
        if ((subject, message) != ("", "") && (subject, message) != given) UnsentLetters.Keep(new(inputTo.txt, subject, message), Kind);
    }

    /// <summary>An invitation that was begun is no plain letter to the same ruler.</summary>
    private string Kind => _Type == InviteMail ? "invitation" : "";

    public void handleSend()
    {
        var (to, subject, message) = (inputTo.txt, inputSubject.txt, inputMessage.Text.txt);
        if (to == "")
        {
            MenuMgr.Instance.PushMessage(Datas.getArString("Mail.WhoTo"));
            return;
        }
        InputText.closeActiveInput();
        if (_Type == InviteMail) Alliance.Instance.SendInvite(to, subject, message, Take, param);
        else Message.SendMessage(to, subject, message, Take);

        void Take(HashObject reply) => handleResult(reply, new(to, subject, message));
    }

    /// <summary>Closes the page that the mail was written on, or the mailbox that was opened for it; nothing that was opened since.</summary>
    private void handleResult(HashObject reply, LetterDraft sent)
    {
        if (!_Global.GetBoolean(reply["ok"])) return;
        MenuMgr.Instance.PushMessage(Datas.getArString("ToastMsg.SentMailSuccess"));
        UnsentLetters.Forget(sent);
        if ((inputTo.txt, inputSubject.txt, inputMessage.Text.txt) != (sent.To, sent.Subject, sent.Body)) return;      // he writes another one by now
        (inputSubject.txt, inputMessage.Text.txt) = ("", "");
        if (EmailMenu.Instance is not { } screen) return;
        if (this == screen.composeObject) screen.close();
        else if (screen.GetTopSubMenu() == screen.composeMenu) screen.PopSubMenu();
    }

    public override void Update() => inputMessage.Update();

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        foreach (var part in Parts) part.Draw();
        Gui.Current.EndGroup();
    }

    private UIObject[] Parts => parts ??= [title, inviteIcon, labelTo, inputTo, labelSubject, inputSubject, inputMessage, btnSend];
    private UIObject[]? parts;
}
