using System.Globalization;

namespace Highmarch.Client;

// What the dialog asks, where it stands, and what its buttons do.
public partial class ConfirmDialog
{
    private const int ButtonMargin = 30;

    private Action<object?>? m_okFunc, m_cancelFunc;

    public void setDefaultButtonText() => setButtonText(Datas.getArString("Common.OK_Button"), Datas.getArString("Common.Cancel"));

    public void setButtonText(string? confirmTxt, string? cancelTxt)
    {
        btnConfirm?.txt = confirmTxt ?? "";
        btnCancel?.txt = cancelTxt ?? "";
    }

    /// <summary>The size of the dialog, which stands in the middle; a width below 1 keeps the one it has.</summary>
    public void setLayout(int wid, int hgt)
    {
        if (wid >= 1) rect.Width = wid;
        rect.Height = hgt;
        if (frameSimpleLabel != null) (frameSimpleLabel.rect.Width, frameSimpleLabel.rect.Height) = (rect.Width, rect.Height);
        center();
        layout();
        resetLayout();
    }

    public virtual void setDefautLayout()
    {
        setDefaultButtonText();
        setLayout(600, 540);
        setTitleY(60);
        setContentRect(70, 140, 0, 50);
    }

    /// <summary>Takes the texts and the shape of a question. A text that would reach the buttons makes the dialog higher.</summary>
    public void Show(Question question)
    {
        const int Margin = 70, Gap = 30, BelowTitle = 60;
        setButtonText(Datas.getArString(question.Confirm), Datas.getArString(question.Cancel));
        var shape = question.Shape;
        var textY = shape == QuestionShape.Fitted && question.Title != "" ? shape.TitleY + BelowTitle : shape.TextY;
        setLayout(shape.Width, shape.Height);
        setTitleY(shape.TitleY);
        setContentRect(Margin, textY, 0, 0);
        if (m_msg == null) return;
        (m_msg.mystyle.Alignment, m_msg.txt) = (question.Alignment, question.Text);
        m_msg.rect.Height = m_msg.GetTxtHeight() + 1;
        var needed = (int)m_msg.rect.Bottom + Gap + ButtonMargin + (int)(btnConfirm?.rect.Height ?? 0);
        if (needed > shape.Height) setLayout(shape.Width, needed);
    }

    public void setTitleY(int y) => title?.rect.Y = y;

    /// <summary>Places the text. A width of 0 leaves as much room on its right as on its left.</summary>
    public void setContentRect(int x, int y, int w, int h) => m_msg?.rect = new(x, y, w == 0 ? rect.Width - 2 * x : w, h);

    public void layout()
    {
        btnClose?.rect.X = rect.Width - btnClose.rect.Width;
        if (btnConfirm == null) return;
        var width = btnConfirm.rect.Width;
        var gap = (int)((rect.Width - 2 * width) / 3);
        var y = rect.Height - btnConfirm.rect.Height - ButtonMargin;
        btnConfirm.setXY(gap, y);
        btnCancel?.setXY(width + 2 * gap, y);
    }

    /// <summary>Holds too for a dialog that waits for its turn.</summary>
    public void SetCloseAble(bool b)
    {
        closeAble = b;
        btnClose?.SetVisible(b);
    }

    /// <summary>Shows or hides the cancel button; without it the other one stands in the middle.</summary>
    public void SetCancelAble(bool b)
    {
        btnCancel?.SetVisible(b);
        btnConfirm?.takesReturn = !b;
        if (b) layout();
        else btnConfirm?.rect.X = (rect.Width - btnConfirm.rect.Width) * 0.5f;
    }

    public void SetAction(string? strContent, string? titleContent, Action<object?>? okFunc, Action<object?>? cancelFunc, bool isAutoClose) =>
        SetAction(strContent, titleContent, Closing(okFunc, isAutoClose), Closing(cancelFunc, isAutoClose));

    public void SetAction(string? strContent, string? titleContent, Action<object?>? okFunc, Action<object?>? cancelFunc, bool isAutoClose, int itemId, int itemCount) =>
        SetAction(strContent, titleContent, Closing(okFunc, isAutoClose), Closing(cancelFunc, isAutoClose), itemId, itemCount);

    public void SetAction(string? strContent, string? titleContent, Action<object?>? okFunc, Action<object?>? cancelFunc)
    {
        SetTextsAndActions(strContent, titleContent, okFunc, cancelFunc);
        itemIcon_label?.SetVisible(false);
        itemCount_label?.SetVisible(false);
    }

    /// <summary>Asks for something that takes items: shows which one, and how many are needed. -1 leaves picture or number as they are.</summary>
    public void SetAction(string? strContent, string? titleContent, Action<object?>? okFunc, Action<object?>? cancelFunc, int itemId, int itemCount)
    {
        SetTextsAndActions(strContent, titleContent, okFunc, cancelFunc);
        if (itemId != -1 && itemIcon_label != null)
        {
            itemIcon_label.SetVisible(true);
            itemIcon_label.useTile = true;
            itemIcon_label.tile = TextureMgr.Instance.ItemSpt.GetTile("i" + itemId.ToString(CultureInfo.InvariantCulture));
        }
        if (itemCount != -1 && itemCount_label != null)
        {
            itemCount_label.SetVisible(true);
            itemCount_label.txt = string.Create(CultureInfo.InvariantCulture, $"{Datas.getArString("Workshop.CraftingCost")}{itemCount}/{MyItems.Instance.GetItemCount(itemId)}");
        }
    }

    private void SetTextsAndActions(string? content, string? titleContent, Action<object?>? okFunc, Action<object?>? cancelFunc)
    {
        m_msg?.txt = content ?? "";
        title?.txt = titleContent ?? "";
        (m_okFunc, m_cancelFunc) = (okFunc, cancelFunc);
        Bind(btnConfirm, okFunc);
        Bind(btnCancel, cancelFunc);
    }

    /// <summary>A button without an action closes the dialog.</summary>
    private void Bind(Button? button, Action<object?>? action)
    {
        if (button == null) return;
        button.OnClickWithParam = action;
        button.OnClick = action == null ? Close : null;
    }

    private Action<object?>? Closing(Action<object?>? action, bool isAutoClose) => !isAutoClose ? action : param =>
    {
        Close();
        action?.Invoke(param);
    };
}
