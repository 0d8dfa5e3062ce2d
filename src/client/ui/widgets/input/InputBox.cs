using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// A field that opens the platform's own box for writing over itself. The text lives there while the field has the focus, else in
/// the field's button. One box at a time has it; a change of menus takes it away.
/// </summary>
public class InputBox : SimpleUIObj
{
    public Button? button;
    public Action? ActiveClick;
    /// <summary>Called when a change of menus has ended the writing.</summary>
    public Action? OnOutInputBox;
    /// <summary>What the return key presses. The player then writes on, unless he has written nothing.</summary>
    public Button? Sender;
    /// <summary>Under this number the platform tells of the box.</summary>
    public int Guid;

    /// <summary>Of the group that the field was last drawn in, on the canvas.</summary>
    private Vector2 corner;

    public bool OnFocus { get; private set; }

    /// <summary>The one that is being written in.</summary>
    internal static InputBox? Written => Current.Box;

    private static Focus Current => Stage.Current.One<Focus>();

    public override void Init()
    {
        base.Init();
        OnFocus = false;
        if (button == null) return;
        button.SetDisabled(false);
        button.OnClickWithParam = _ => SetFocus();
        button.SetFont(FontSize.Font_25, FontType.TREBUC);
        button.mystyle.RichText = false;   // players' texts may look like tags
    }

    public override void Draw()
    {
        if (!visible || disabled && !IsPaint() || button == null) return;
        SetFont();
        SetNormalTxtColor();
        corner = Gui.Current.ToCanvas(Vector2.Zero);
        button.rect = rect;
        button.Draw();
    }

    public void SetFocus()
    {
        if (Current.Box != this) Finish();
        (Current.Box, OnFocus) = (this, true);
        Face("type_box2", true);
        NativeInputBox.Instance.Style = button?.mystyle ?? mystyle;
        var place = _Global.VeskSizeToReal(rect.Moved(corner));
        NativeCaller.ShowInputBoxAt(place.X, place.Y, place.Width, place.Height, Guid);
        NativeCaller.SetInputBoxText(button?.txt ?? "");
        button?.txt = "";
        ActiveClick?.Invoke();
    }

    public string GetText() => OnFocus ? NativeCaller.GetInputBoxText() : button?.txt ?? "";

    public void SetText(string t)
    {
        if (OnFocus) NativeCaller.SetInputBoxText(t);
        else button?.txt = t;
    }

    /// <summary>Takes the text back. Without the focus there is nothing to do: the platform's box is another one's.</summary>
    public void Done()
    {
        if (!OnFocus) return;
        Current.Box = null;
        button?.txt = GetText();
        OnFocus = false;
        Face("type_box", false);
        NativeCaller.HideInputBox();
    }

    public override void SetVisible(bool visible)
    {
        base.SetVisible(visible);
        if (!visible) Done();
    }

    internal void Send()
    {
        if (Sender is not { disabled: false } || GetText() == "") return;
        Sender.Press();
        SetFocus();
    }

    public void ChangeInputBoxAt(float x, float y, float w, float h) => NativeCaller.ChangeInputBoxAt(x, y, w, h);
    public void SetInputBoxMaxChars(int n) => NativeCaller.SetInputBoxMaxChars(n);

    /// <summary>The player has finished writing, whatever his screen made of it.</summary>
    internal static void Finish() => Current.Box?.Done();

    /// <summary>To be called whenever a menu comes or goes.</summary>
    public static void OutInputBox_OnPop()
    {
        if (Current.Box is not { } box) return;
        box.Done();
        box.OnOutInputBox?.Invoke();
    }

    private void Face(string picture, bool writing)
    {
        button?.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture(picture, TextureType.DECORATION);
        button?.SetDisabled(writing);
    }

    private sealed class Focus
    {
        public InputBox? Box { get => field is { Alive: true } ? field : null; set; }
    }
}
