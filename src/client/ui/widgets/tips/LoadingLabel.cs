/*
 * Shows a LoadingPictures wheel in a label: Init makes the wheel, Update turns it only while the
 * widget is visible, and Draw copies this widget's rect to the label, so moving the widget moves
 * the wheel.
 */
namespace Highmarch.Client;

/// <summary>A turning wheel while something is awaited.</summary>
public class LoadingLabel : SimpleUIObj
{
    public SimpleLabel? aniLabel;

    private LoadingPictures? pictures;

    public override void Init()
    {
        base.Init();
        pictures = new();
        aniLabel ??= new();
        aniLabel.image = pictures.Current;
    }

    public override void Update()
    {
        if (visible && aniLabel != null && pictures != null) aniLabel.image = pictures.Step();
    }

    public override void Draw()
    {
        if (!visible || aniLabel == null) return;
        aniLabel.rect = rect;
        aniLabel.Draw();
    }
}
