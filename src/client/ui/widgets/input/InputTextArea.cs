/*
 * Puts a multi-line InputText into a scroll view and draws a frame around it that shows whether it
 * is being written in. The field's start and end callbacks drive the frame, and its height is
 * fitted when writing ends or SetTextContent is called, not while the player types.
 */
namespace Highmarch.Client;

/// <summary>A field of several lines in a scroll view, which grows with its text.</summary>
public class InputTextArea : UIObject
{
    private const float additionalHeight = 100;

    public Label? lblFrame;
    public ScrollView scroll = null!;
    public InputText Text = null!;
    /// <summary>Turns what was written into the final text.</summary>
    public Func<string, string>? inputDoneFunc;

    private float originalHeight;

    public override void Init()
    {
        base.Init();
        // Must come before AutoChangeStatus is turned off below, because the field's Init turns it
        // on.
        Text.Init();
        scroll.rect = new(rect.X + 10, rect.Y + 10, rect.Width - 15, rect.Height - 20);
        lblFrame?.rect = rect;
        Text.rect = new(0, 0, rect.Width - 20, rect.Height - 20);
        (Text.AutoChangeStatus, originalHeight) = (false, Text.rect.Height);
        Text.setKeyboardMultiLine();
        // Looks the function up when writing ends, so it may be set after Init; without one the
        // text stays as written.
        Text.inputDoneFunc = text => inputDoneFunc?.Invoke(text) ?? text;
        Text.startInput = () => Frame("type_box2");
        Text.endInput = _ =>
        {
            FitText();
            Frame("type_box");
        };
        scroll.Init();
        scroll.addUIObject(Text);
        scroll.AutoLayout();
        scroll.scrollAble = false;
    }

    public override void Draw()
    {
        lblFrame?.Draw();
        scroll.Draw();
    }

    public override void Update()
    {
        base.Update();
        scroll.Update();
    }

    public void SetTextContent(string content)
    {
        Text.txt = content;
        FitText();
        scroll.MoveToTop();
    }

    private void FitText()
    {
        var height = Text.GetTxtHeight();
        // With a scroll view and an original height of 200, a text of 90 needs 190 and keeps 200
        // without scrolling; one of 120 makes the field 220 high and scrollable.
        scroll.scrollAble = scroll.rect.Height < height + additionalHeight;
        Text.rect.Height = scroll.scrollAble ? height + additionalHeight : originalHeight;
        scroll.AutoLayout();
    }

    private void Frame(string picture) => lblFrame?.setBackground(picture, TextureType.DECORATION);
}
