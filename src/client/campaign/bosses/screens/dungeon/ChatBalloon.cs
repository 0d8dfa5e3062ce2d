/*
 * Shows one player's message in a folding balloon and lets it be edited in place. OnDetailBtnClick
 * opens a keyboard with the present text; while it is active, Draw shows the edit field instead of
 * the text, and FollowKeyboard looks at it after each drawing. When it is done, the text goes to
 * the function given to setOnInputFunction and the keyboard is dropped. A page that lets the
 * player write must set that function, or the text goes nowhere.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What somebody has written on the wall, beside his portrait. Who may write clicks the pen and types in its place; Enter ends it.</summary>
public sealed class ChatBalloon : FoldablePanel
{
    public Label? balloon, headImage, headMask, arrow;
    public SwitchTips? textLabel;
    public Button? buttonDetail, head;
    /// <summary>How the text looks while it is written; and where.</summary>
    public Label? written;
    /// <summary>Says that nobody has written anything.</summary>
    public Label? unwritten;
    public int maxLength = 60;
    public bool buttonForbiden;

    private ITexture? leftArrow, rightArrow;
    private Keyboard? keyboard;
    private Action<string>? onInputFunction;

    [Live]
    public string? txt { get => textLabel?.txt; set => textLabel?.txt = value; }

    [Live]
    public string HeadTile { set => headImage?.tile = TextureMgr.Instance.ElseIconSpt.GetTile(AvatarMgr.Instance.GetAvatarTextureName(value)); }

    public override void Init()
    {
        // Parts that are not set are left out, so the base class meets no null among the children.
        children = [.. new UIObject?[] { balloon, textLabel, buttonDetail }.OfType<UIObject>()];
        base.Init();
        if (textLabel != null)
        {
            textLabel.Init();
            // Players wrote it: what looks like a tag is shown as it stands.
            foreach (var label in (SimpleLabel?[])[textLabel.curTips, textLabel.topRiseTips.bottomDesc, textLabel.bottomRiseTips.bottomDesc]) label?.mystyle.RichText = false;
        }
        head?.OnClick = OnHeadClick;
        buttonDetail?.OnClick = OnDetailBtnClick;
        headImage?.useTile = true;
        unwritten?.txt = Datas.getArString("Dungeon.Wall_Empty");
        rightArrow = TextureMgr.Instance.LoadTexture("quest_Arrow1", TextureType.DECORATION);
        leftArrow = TextureMgr.Instance.LoadTexture("quest_Arrow2", TextureType.DECORATION);
        ShowArrow();
        KBHook.getInstance();
        headMask?.SetVisible(false);
    }

    public void setOnInputFunction(Action<string> input) => onInputFunction = input;
    public void SetMaxLength(int length) => maxLength = length;
    public void ShowDetailBtn(bool show) => buttonDetail?.SetVisible(show);

    /// <summary>The player's own office, as a badge.</summary>
    public void setIconForAlliance()
    {
        // Offices 3, 4 and 5 share one badge; an office not named here gives an empty name, which
        // hides the mask.
        var badge = Alliance.Instance.MyOfficerType() switch { 3 or 4 or 5 => "icon_officer", 2 => "icon_deputy_chief", 1 => "icon_chief", _ => "" };
        headMask?.SetVisible(badge != "");
        if (badge != "") headMask?.setBackground(badge, TextureType.ICON);
    }

    public override void Draw()
    {
        if (disabled && !IsPaint()) return;
        var gui = Gui.Current;
        // Read once, so that hiding the text and drawing the edit field follow the same answer
        // within a frame.
        var writes = keyboard is { Active: true };
        textLabel?.visible = !writes;
        base.Draw();
        gui.BeginGroup(rect);
        if (writes && written != null)
        {
            gui.Widget = this;
            gui.Edit(this, written.rect, keyboard!, written.mystyle);
            gui.Widget = null;
        }
        else if (string.IsNullOrEmpty(txt)) unwritten?.Draw();
        foreach (var part in parts ??= [head, headImage, headMask, arrow]) part?.Draw();
        gui.EndGroup();
        // Comes last, so that it sees what Edit has done to the keyboard in this frame.
        FollowKeyboard();
    }

    private UIObject?[]? parts;

    private void FollowKeyboard()
    {
        if (keyboard == null) return;
        // Done is asked before Active: a finished keyboard may be inactive too, and its text would
        // be lost if that were tested first. One closed without being done is dropped, and the old
        // text stays. While typing goes on with maxLength 60, a text of 63 loses its last three
        // characters.
        if (keyboard.Done) OnKeyboardDone(keyboard.Text);
        else if (!keyboard.Active) keyboard = null;
        else if (keyboard.Text.Length > maxLength) keyboard.Text = keyboard.Text[..maxLength];
    }

    public void OnDetailBtnClick()
    {
        // A click while writing clears the field and leaves the keyboard open.
        if (keyboard is { Active: true })
        {
            keyboard.Text = "";
            return;
        }
        // Without a Gui no keyboard opens, and the hook is then told null.
        keyboard = Stage.Current.Gui?.OpenKeyboard(txt ?? "", 0, false);
        keyboard?.Editor.Select(0, keyboard.Text.Length);       // who writes something else needs not clear it first
        KBHook.getInstance().setKeyBoard(keyboard);
    }

    /// <summary>The text itself changes when the server has told everybody.</summary>
    public void OnKeyboardDone(string text)
    {
        onInputFunction?.Invoke(text);
        keyboard = null;
        KBHook.getInstance().setKeyBoard(null);
    }

    public void OnHeadClick()
    {
        if (!buttonForbiden) Toggle(FoldingDirection.LEFT);
    }

    /// <summary>
    /// OnUnfold and OnFold hide the arrow; it comes back with the picture for the new status from
    /// OnUnfolded or OnFolded.
    /// </summary>
    private void ShowArrow()
    {
        arrow?.SetVisible(true);
        arrow?.Background = status == Status.FOLDED ? rightArrow : leftArrow;
    }

    public override void OnUnfold()
    {
        base.OnUnfold();
        arrow?.SetVisible(false);
    }

    public override void OnFold()
    {
        base.OnFold();
        arrow?.SetVisible(false);
    }

    public override void OnUnfolded()
    {
        base.OnUnfolded();
        ShowArrow();
        buttonForbiden = false;
    }

    public override void OnFolded()
    {
        base.OnFolded();
        ShowArrow();
        buttonForbiden = false;
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        KBHook.getInstance().setKeyBoard(null);
        // A keyboard still open when the page goes is shut, and what was typed is not sent.
        if (keyboard is { Done: false }) keyboard.Active = false;
        keyboard = null;
    }
}
