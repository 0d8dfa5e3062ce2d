/*
 * Puts a button together from an inner button, an icon, a count badge and two optional marks, all
 * placed by one design of 94 by 94 that Scale multiplies. Init has to run first, since it sets the
 * pictures, the size and the inner button's handler. A tap on the inner button ends in Click,
 * which heeds the touch lock, plays the sound and calls the handler. The blinking light exists
 * only between PlayNoticeAnimation and StopNoticeAnimation.
 */
using System.Collections;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The square button of a feature: icon, name, and a badge that counts what waits there.</summary>
public sealed class ChromeButtonObj : UIObject
{
    /// <summary>
    /// Space above the name at full size, which moves it down below the icon's middle.
    /// </summary>
    private const float PaddingTop = 70;
    private static readonly RectF Self = new(0, 0, 94, 94), Face = new(2, 3, 90, 90), Icon = new(10, 6, 70, 72), Badge = new(55, 5, 33, 34), New = new(11, 55, 67, 23);

    /// <summary>
    /// The inner button, the icon and the badge must be assigned before Init; lNew and
    /// animationLabel may be missing.
    /// </summary>
    public Button btn = null!;
    public Label lblIcon = null!;
    public Label? lNew;
    public NotifyBug notfiyNum = null!;
    public AnimationLabel? animationLabel;
    public object? clickParam;
    public bool _enableSound = true;
    public string _clickSound = "";
    /// <summary>Any text here keeps the button from blinking.</summary>
    public string m_acGeneratorParam = "";

    private FlashSqare? m_flushAnim;

    [Live] public float IconRotate { get => lblIcon.rotateAngle; set => lblIcon.rotateAngle = value; }
    public bool IsPlayingAnimation => true;

    public override void Init()
    {
        base.Init();
        btn.Init();
        lblIcon.Init();
        notfiyNum.Init();
        animationLabel?.Init();
        btn.mystyle.Normal.Background = null;
        btn.mystyle.Active.Background = TextureMgr.Instance.LoadTexture("button_tool bar_selected", TextureType.BUTTON);
        btn.mystyle.Clip = false;
        // Click plays the sound itself. With the inner button's own sound left on, a tap could be
        // heard twice, and also while touch is forbidden.
        btn._enableSound = false;
        btn.OnClick = () => Click();
        notfiyNum.setBackground("task_list_number_bottom", TextureType.ICON);
        lNew?.setBackground("chrome-New", TextureType.ICON);
        setPicture("button_icon_quest");
        m_flushAnim = null;
        Scale(1);
    }

    /// <summary>"icon" a picture, "txt" the name, "num" the badge's count.</summary>
    public void setData(Hashtable table)
    {
        setPicture(_Global.GetString(table["icon"]));
        btn.txt = _Global.GetString(table["txt"]);
        SetCnt(_Global.INT32(table["num"]));
    }

    public void setPicture(string name) => lblIcon.Background = TextureMgr.Instance.LoadTexture(name, TextureType.BUTTON);
    public void SetCnt(int n) => notfiyNum.SetCnt(n);

    public void Resize(float newHeight, FontSize nameSize, FontSize notifySize)
    {
        btn.font = nameSize;
        notfiyNum.font = notifySize;
        // Reckoned from the design, not from the present size, so repeated calls do not add up. A
        // height of 47 gives the factor 0.5: the face lies at 1, 1.5 with 45 by 45, and the
        // padding is 35.
        Scale(newHeight / Self.Height);
    }

    private void Scale(float factor)
    {
        RectF Times(RectF r) => new(r.X * factor, r.Y * factor, r.Width * factor, r.Height * factor);
        // Only the size changes; the button's position is kept. The parts' places count from its
        // corner.
        rect = rect with { Width = Self.Width * factor, Height = Self.Height * factor };
        (btn.rect, lblIcon.rect, notfiyNum.rect) = (Times(Face), Times(Icon), Times(Badge));
        lNew?.rect = Times(New);
        animationLabel?.rect = lblIcon.rect;
        btn.mystyle.Padding = btn.mystyle.Padding with { Top = (int)(factor * PaddingTop) };
    }

    public override int Click()
    {
        // Set before the lock is looked at, so even a refused tap is noted.
        GameMain.Instance.IsOnClick = true;
        if (GameMain.Instance.TouchForbidden) return -1;
        if (_enableSound) SoundMgr.Instance.PlayEffect(_clickSound == "" ? "on_tap" : _clickSound, "Audio/");
        // A handler takes the place of ClickWithParam; clickParam counts only where there is none.
        if (OnClick != null) OnClick();
        else ClickWithParam(clickParam);
        return 0;
    }

    /// <summary>Blinks softly, so that the player looks here.</summary>
    public void PlayNoticeAnimation()
    {
        // One light is made at need and used again if this is called while it blinks.
        if (m_acGeneratorParam == "") (m_flushAnim ??= new()).Play("button_icon_quests_Bright", TextureType.BUTTON, 2);
    }

    /// <summary>
    /// Dropping the light ends both its steps and its drawing, as Update and Draw pass over null.
    /// </summary>
    public void StopNoticeAnimation() => m_flushAnim = null;

    public override void Update()
    {
        base.Update();
        m_flushAnim?.Update();
    }

    public override void Draw()
    {
        // A disabled button is drawn in the paint pass only, and dimmed; it skips the other passes
        // and so hears no input.
        if (!visible || disabled && !IsPaint()) return;
        var gui = Gui.Current;
        var (color, matrix) = (gui.Color, gui.Matrix);
        if (disabled) gui.Color = new(0.55f, 0.55f, 0.55f, color.A);
        prot_calcScreenRect();
        // Drawn before the group opens, so the button's position is handed over, cut to whole
        // units. It also comes before the rotation, which therefore turns the icon and marks but
        // not this face.
        btn.Draw((int)rect.X, (int)rect.Y);
        var turned = applyRotationAndScaling();
        gui.BeginGroup(rect);
        lblIcon.Draw();
        animationLabel?.Draw();
        lNew?.Draw();
        m_flushAnim?.Draw(lblIcon.rect);
        // A count of zero or less shows no badge.
        if (notfiyNum.GetCnt() > 0) notfiyNum.Draw();
        gui.EndGroup();
        if (turned) gui.Matrix = matrix;
        gui.Color = color;
    }
}
