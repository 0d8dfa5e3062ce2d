namespace Highmarch.Client;

// What a line means in the player's language: a tap shows it, another one brings the line back as it was written.
public sealed partial class MessageBalloon
{
    private bool isHaveTrans, isTranIng;
    private string transBaseStr = "";

    private void TransMessgae()
    {
        if (isTranIng) return;
        if (isHaveTrans)
        {
            (isHaveTrans, transBtn.txt) = (false, T("Chat.Translate_Text1"));
            Say(transBaseStr, false);
            layout();
            return;
        }
        transBaseStr = message.txt;
        if (transBaseStr == "" || !GameMain.Instance.IsTrans()) return;
        isTranIng = true;
        GoogleTrans.instance().Trans(transBaseStr, TransAfer);
    }

    private void TransAfer(bool success, string language, string translation)
    {
        isTranIng = false;
        if (!success || !Alive) return;
        (isHaveTrans, transBtn.txt) = (true, language);
        Say(translation, false);
        layout();
    }
}
