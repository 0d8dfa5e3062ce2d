/*
 * Asks the player to confirm a march with two buttons: cancelling only closes the dialog,
 * confirming closes it and then runs the action that SetContent was given. Init sets the fixed
 * texts and picture, SetContent the message.
 */
namespace Highmarch.Client;

/// <summary>Warns a beginner whose troops look too weak for their target. He may send them all the same.</summary>
public sealed class MarchConfirmDialog : PopMenu
{
    public Button btnConfirm = null!, btnCancel = null!;
    public Label m_msg = null!, l_img = null!;
    private Action? func_ok;

    public override void Init()
    {
        base.Init();
        (btnCancel.txt, btnConfirm.txt) = (Datas.getArString("March.newUserDontAttack"), Datas.getArString("March.newUserAttackAnyways"));
        (btnCancel.OnClick, btnConfirm.OnClick) = (close, handlerConfirmClick);
        l_img.useTile = true;
        l_img.tile = TextureMgr.Instance.ElseIconSpt.GetTile("drust");
    }

    public void SetContent(string text, Action? ok) => (m_msg.txt, func_ok) = (text, ok);

    /// <summary>
    /// Without an action, confirming does the same as cancelling: the dialog just closes.
    /// </summary>
    private void handlerConfirmClick()
    {
        close();
        func_ok?.Invoke();
    }

    public override void DrawItem()
    {
        btnClose?.Draw();
        l_img.Draw();
        m_msg.Draw();
        btnConfirm.Draw();
        btnCancel.Draw();
    }
}
