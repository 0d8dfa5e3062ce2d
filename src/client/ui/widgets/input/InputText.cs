using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// A field that the player writes in. A click on it opens the keyboard; its text then follows what is typed, until the player is
/// done, the keyboard goes, or another field is written in. One field at a time owns the keyboard.
/// </summary>
public partial class InputText : SimpleUIObj
{
    /// <summary>Why writing ended.</summary>
    public const int DT_DONE = 1, DT_HIDE = 2, DT_FOCUSOUT = 3;

    private const string Resting = "type_box", Written = "type_box2";

    /// <summary>The kind of keyboard that opens: 4 takes digits only.</summary>
    public int type;
    public ITexture? image;
    public int maxChar = 999;
    /// <summary>Hides the line that some keyboards have of their own: the field itself shows what is written.</summary>
    public bool hidInput = true;
    public bool isMultiLine;
    /// <summary>The background tells whether the field is being written in.</summary>
    public bool AutoChangeStatus = true;
    /// <summary>Of a text that is too long the end is seen while it is written.</summary>
    public bool isReadEnd;
    public ITexture? nomalBackground, clickBackground;
    /// <summary>The fields beside which this one stands: a click takes the keyboard over from them.</summary>
    internal FormFields? Form { get; set; }

    /// <summary>Makes of the text so far and the new one what is to be shown.</summary>
    public Func<string, string, string?>? filterInputFunc;
    /// <summary>Turns what was written into the final text.</summary>
    public Func<string, string>? inputDoneFunc;
    public Action? startInput, handleTextClicked;
    /// <summary>Gets the final text, once for each writing.</summary>
    public Action<string>? endInput;

    private string lastStr = "";
    private bool lastVisible;

    public int inputId { get; private set; }

    [Live]
    public string LastStr { get => lastStr; set => lastStr = value; }

    /// <summary>What the field shows of its text.</summary>
    protected virtual string Shown => txt;

    private bool IsActive => Owner.Field == this;

    public override void Init()
    {
        base.Init();
        (AutoChangeStatus, isReadEnd) = (true, false);
        mystyle.RichText = false;   // players' texts may look like tags
        if (IsActive && Owner.Keyboard is not { Active: true }) (Owner.Field, Owner.Keyboard) = (null, null);      // its page went before the writing had ended
        inputId = Owner.SID++;
        InitBackground();
        KBHook.getInstance();
    }

    public void InitBackground()
    {
        nomalBackground ??= TextureMgr.Instance.LoadTexture(Resting, TextureType.DECORATION);
        clickBackground ??= TextureMgr.Instance.LoadTexture(Written, TextureType.DECORATION);
    }

    public override void Draw()
    {
        if (!visible || disabled && !IsPaint()) return;
        SetFont();
        SetNormalTxtColor();
        if (IsActive) Form?.TakeTab(this);
        else if (Form != null && !disabled) TakeOver();
        var hook = KBHook.getInstance();
        var (shown, ended) = (hook.isKeyBoardVisible(), hook.isKeyBoardDone());
        if (DrawField(Gui.Current) && (Form != null || !hook.Forbids))
        {
            if (Form != null) inner_Click(true);
            else Clicked(shown);
            return;
        }
        if (Owner.Field == null && !shown)
        {
            Face(nomalBackground);
            hook.setKeyBoard(null);
        }
        if (!IsActive || Owner.Keyboard is not { } keyboard) return;
        Follow(keyboard);
        if (!IsActive) return;   // a filter may end the writing
        lastVisible |= shown;
        if (!shown && (lastVisible || !keyboard.Active))
        {
            finishInput(DT_HIDE);
            closeActiveInput();
        }
        else if (ended) finishInput(DT_DONE);
        else return;
        if (keyboard.Done) Form?.Entered(this);
    }

    /// <summary>True for a click. In the field that is being written in, the pointer places the caret.</summary>
    private bool DrawField(Gui gui)
    {
        if (!IsActive || Owner.Keyboard is not { Active: true } keyboard) return gui.Button(this, rect, prot_getGUIContent(Shown, image, tips), mystyle);
        gui.Widget = this;
        gui.Paint(rect, prot_getGUIContent("", image), mystyle, StyleLook.Normal);
        gui.Edit(this, rect, keyboard, mystyle);
        gui.Widget = null;
        return false;
    }

    private void Clicked(bool shown)
    {
        if (!shown)
        {
            clearKeyboardTxt();
            inner_Click(true);
            return;
        }
        KBHook.getInstance().setKeyBoard(null);
        Stage.Current.Gui?.Keyboard?.Active = false;   // it may be another box's
        if (IsActive) Face(nomalBackground);
    }

    private void Follow(Keyboard keyboard)
    {
        if (keyboard.Text != lastStr)
        {
            lastStr = filterInput(keyboard.Text);
            if (keyboard.Text != lastStr) keyboard.Text = lastStr;
        }
        txt = lastStr;
        if (IsPaint() && isReadEnd) mystyle.Alignment = _Global.GUICalcWidth(mystyle, txt) <= rect.Width ? Align.MiddleLeft : Align.MiddleRight;
    }

    private void Face(ITexture? background)
    {
        if (AutoChangeStatus) mystyle.Normal.Background = background;
    }
}
