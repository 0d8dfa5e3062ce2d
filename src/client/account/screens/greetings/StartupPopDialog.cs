/*
 * Shows a popup whose look depends wholly on the LoginPopupParam it is pushed with. OnPush lays
 * out the window by type, makes the buttons from templates, and moves text that is too long into a
 * scroll view. The type picks the same place in the arrays of window, picture and text rectangles.
 * A click runs the button's own action or else its link, and OnPopOver drops what was shown before
 * it calls onPopMenu. The dialog can be pushed again, so each opening must set everything that the
 * last one may have changed.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Tells something after the login: a title, a picture, a text and up to three buttons, in one of three arrangements. Its file holds a place for each.</summary>
public class StartupPopDialog : PopMenu
{
    /// <summary>
    /// Bound to the three click handlers and the three button rows; raising it alone would run past
    /// the clicks in MakeButtons.
    /// </summary>
    public static readonly int MaxButtonCount = 3;

    /// <summary>Where the buttons of a row of three, of two and of one stand.</summary>
    public RectF[] m_btnRect3 = [], m_btnRect2 = [], m_btnRect1 = [];
    /// <summary>The ground on which all of it lies.</summary>
    public SimpleLabel m_lbGround = null!;
    public Label m_lbPic = null!, m_lbContentFrame = null!, m_lbContent = null!, m_lbSplice = null!;
    public Button[] m_btnWorkTemplate = [];
    /// <summary>
    /// Indexed by the type, so each needs an entry for every type that uses it; the window needs
    /// all of 0, 1 and 2.
    /// </summary>
    public RectF[] m_wndRect = [], m_picRect = [], m_txtRect = [];
    public ScrollView m_svContent = null!;

    private Button[] m_btnWork = [];
    private LoginPopupParam? m_params;
    private bool m_useScrollView;

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Any other parameter, null included, gives an empty description, so that the code below
        // need not ask for null.
        m_params = param as LoginPopupParam ?? new();
        bgMiddleBodyPic = null;
        // The order counts: ScrollLongText measures the text in the rectangle that LayOut has
        // given it.
        LayOut(m_params);
        MakeButtons(m_params.btnParams ?? []);
        ScrollLongText();
    }

    private void LayOut(LoginPopupParam told)
    {
        // Type 0 has title, picture and text, type 1 only the picture, type 2 only the text.
        var (hasPicture, hasTitle, hasText) = (told.type is 0 or 1, told.type == 0, told.type is 0 or 2);
        rect = m_wndRect[told.type];
        if (told.btnParams is not { Length: > 0 })      // the row of buttons is not needed
        {
            // Takes away the height of the button row and moves down by half of it, so the middle
            // stays put. With a row of 80, a window at 100 and 600 high becomes one at 140 and 520
            // high; the middle is 400 both times.
            rect.Height -= m_btnRect1[0].Height;
            rect.Y += m_btnRect1[0].Height / 2;
        }
        // Leaves the same margin below as above: a ground at 10 in a window 520 high becomes 500
        // high.
        m_lbGround.rect.Height = rect.Height - 2 * m_lbGround.rect.Y;
        resetLayout();
        btnClose?.rect.X = rect.Width - btnClose.rect.Width;

        m_lbPic.SetVisible(hasPicture);
        // Beside a text the picture keeps its proportions. Alone it takes the whole place, as a
        // poster.
        if (hasPicture) m_lbPic.rect = hasText && told.pic is { } picture ? Standing(picture.Size, m_picRect[told.type]) : m_picRect[told.type];
        m_lbPic.Background = told.pic;

        title!.SetVisible(hasTitle);
        m_lbSplice.SetVisible(hasTitle);
        title.txt = Datas.getArString(told.title);
        if (hasTitle)
        {
            title.setBackground("Beginners-offer_tiao", TextureType.DECORATION);
            m_lbSplice.setBackground("between line", TextureType.DECORATION);
        }

        m_lbContentFrame.SetVisible(hasText);
        m_lbContent.SetVisible(hasText);
        // The text keeps its old rectangle here, which does no harm, as ScrollLongText first asks
        // whether it is visible.
        if (!hasText) return;
        m_lbContentFrame.rect = m_txtRect[told.type];
        m_lbContentFrame.setBackground("popup2", TextureType.DECORATION);
        m_lbContent.txt = Datas.getArString(told.content);
        // The text lies inside the frame's padding: a frame 400 wide with 20 on each side leaves
        // it 360.
        var (frame, margin) = (m_lbContentFrame.rect, m_lbContentFrame.mystyle.Padding);
        m_lbContent.rect = new(frame.X + margin.Left, frame.Y + margin.Top, frame.Width - margin.Horizontal, frame.Height - margin.Vertical);
    }

    /// <summary>A figure beside the text keeps its proportions and stands at the foot.</summary>
    private static RectF Standing(System.Numerics.Vector2 size, RectF place)
    {
        // The smaller ratio makes both sides fit, and small pictures grow as well. A picture of
        // 400 by 200 in a place of 300 by 300 at 0, 0 gets 0.75, so it is 300 by 150 and stands at
        // Y 150.
        var scale = Math.Min(place.Width / size.X, place.Height / size.Y);
        return new(place.X + (place.Width - size.X * scale) / 2, place.Bottom - size.Y * scale, size.X * scale, size.Y * scale);
    }

    private void MakeButtons(LoginPopupParam.ButtonParam[] told)
    {
        Action[] clicks = [priv_click1stBtn, priv_click2ndBtn, priv_click3rdBtn];
        // Buttons beyond the third are dropped. With none, the places fall to the row of one, but
        // the loop below does not run.
        var count = Math.Min(told.Length, MaxButtonCount);
        var places = count switch { 3 => m_btnRect3, 2 => m_btnRect2, _ => m_btnRect1 };
        // The copies of the last opening go first, or they would pile up each time the dialog is
        // pushed.
        foreach (var old in m_btnWork) TryDestroy(old);
        // Copies are used so that the templates stay unchanged for the next opening. There must be
        // at least as many templates as buttons, or the loop below fails.
        m_btnWork = [.. m_btnWorkTemplate.Take(count).Select(Copies.Of)];
        for (var i = 0; i < count; i++)
        {
            var button = m_btnWork[i];
            button.changeToBlueNew();
            (button.txt, button.rect, button.OnClick) = (Datas.getArString(told[i].txt), places[i], clicks[i]);
            button.takesReturn = count == 1;
            // Comes last, because a style may replace the place, the colours and the background
            // set above.
            if (told[i].style is { } style) Wear(button, style);
        }
        // The close button shows only when there is no other button, and OnBackButton decides by
        // it.
        btnClose?.SetVisible(count == 0);
    }

    private static void Wear(Button button, LoginPopupParam.ButtonVisualStyle style)
    {
        // A rectangle without width or height means that the button keeps its place in the row.
        if (style.rect is { Width: not 0, Height: not 0 }) button.rect = style.rect;
        if (style.textureType == LoginPopupParam.ButtonTextureType.None) button.mystyle.Normal.Background = button.mystyle.Active.Background = null;
        button.SetNormalTxtColor(style.fontColor);
        button.SetFont(style.fontSize);
    }

    private void ScrollLongText()
    {
        m_useScrollView = m_lbContent.visible && m_lbContent.GetTxtHeight() > m_lbContent.rect.Height;
        if (!m_useScrollView) return;
        m_svContent.rect = m_lbContent.rect;
        m_svContent.Init();
        // A copy at full text height goes into the scroll view, and DrawItem then draws that in
        // place of the label. The label itself keeps its size for the measuring.
        var text = Copies.Of(m_lbContent);
        text.rect = new(0, 0, m_lbContent.rect.Width, m_lbContent.GetTxtHeight());
        m_svContent.addUIObject(text);
        m_svContent.AutoLayout();
        m_svContent.MoveToTop();
    }

    public override void Update()
    {
        if (m_useScrollView) m_svContent.Update();
    }

    public override void DrawBackground() => m_lbGround.Draw();
    public override void DrawTitle() { }

    public override void DrawItem()
    {
        m_lbPic.Draw();
        m_lbContentFrame.Draw();
        if (m_useScrollView) m_svContent.Draw();
        else m_lbContent.Draw();
        title!.Draw();
        m_lbSplice.Draw();
        foreach (var button in m_btnWork) button.Draw();
    }

    /// <summary>
    /// A button exists only where btnParams had an entry for it, so the index holds while the
    /// dialog is open.
    /// </summary>
    private void priv_click1stBtn() => priv_doClickLink(m_params!.btnParams![0]);
    private void priv_click2ndBtn() => priv_doClickLink(m_params!.btnParams![1]);
    private void priv_click3rdBtn() => priv_doClickLink(m_params!.btnParams![2]);

    private void priv_doClickLink(LoginPopupParam.ButtonParam told)
    {
        // Closes before it acts, so that a menu opened by the action is not the one closed. The
        // button's data came as an argument and outlasts the clearing of m_params.
        if (told.closeAfterClick) MenuMgr.Instance.PopMenu(menuName);
        // The button's own action wins; the link is followed only where there is none.
        if (told.onClick != null) told.onClick();
        else Linker.DefaultActionHandler(told.linkType, told.param);
    }

    /// <summary>The back key closes it only when it has no buttons of which one must be pressed.</summary>
    public override bool OnBackButton() => btnClose is not { visible: true };

    public override void OnPopOver()
    {
        base.OnPopOver();
        title!.Background = m_lbPic.Background = m_lbSplice.Background = m_lbContent.Background = null;
        m_svContent.clearUIObject();
        // Taken out before the field is cleared: a second call finds null and calls nothing, and
        // the callback may push this dialog again without its new parameters being wiped.
        var next = m_params?.onPopMenu;
        m_params = null;            // it may be told twice that it is gone
        next?.Invoke();
    }
}
