/*
 * Shows one text whose colour tells its mode, centred in a column. The owner gives the mode, text,
 * place and width; changes of mode or width run SetLayout, which fits the text to the current
 * rect. Init ends in Normal mode.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A value in a table of bonuses: plain, more or less.</summary>
public sealed class GearCell : UIObject
{
    public enum Mode { Increase, Decrease, Normal }

    private const int TextHeight = 20, SignY = 5;

    public Label data = null!, sign = null!;
    private Mode mode = Mode.Normal;

    public override void Init()
    {
        base.Init();
        (data.rect, sign.rect) = (new(0, 0, 50, 10), new(0, 10, 50, 10));
        TheMode = Mode.Normal;
    }

    [Live]
    public Mode TheMode
    {
        get => mode;
        set
        {
            mode = value;
            sign.SetVisible(false);
            data.SetNormalTxtColor(value switch { Mode.Increase => FontColor.Green, Mode.Decrease => FontColor.Red, _ => FontColor.Description_Light });
            SetLayout();
        }
    }

    [Live] public string Text { set => data.txt = value; }
    /// <summary>
    /// Despite the name this is the left edge of the cell. The text gets centred because the label
    /// spans the cell's width: with CenterX 200 and Interval 60 its middle is at 230.
    /// </summary>
    [Live] public float CenterX { set => rect.X = value; }
    [Live] public float CenterY { set => rect.Y = value; }

    [Live]
    public float Interval
    {
        set
        {
            rect.Width = value;
            // The label keeps its own rectangle, so it must be laid out again or it would stay
            // centred in the old width.
            SetLayout();
        }
    }

    public void SetLayout()
    {
        sign.rect = new(0, SignY, 0, 0);
        data.rect = new(0, 0, rect.Width, TextHeight);
        data.mystyle.Alignment = Align.UpperCenter;
    }

    public override void Draw()
    {
        Gui.Current.BeginGroup(rect);
        data.Draw();
        sign.Draw();
        Gui.Current.EndGroup();
    }

    public override void OnPopOver()
    {
        data.OnPopOver();
        sign.OnPopOver();
        TryDestroy(this);
    }
}
