/*
 * Draws a wheel with a loading caption, and behind it a veil if the constructor was asked for one.
 * The constructor settles the layout once; after that Update only swaps the wheel's picture and
 * Draw paints during paint events, so without calls to Update the wheel stands still.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A turning wheel with its caption about a point, over a dim veil if asked for. Its owner updates and draws it while he waits.</summary>
public sealed class LoadingLabelImpl
{
    private const float Opacity = 0.7f, Caption = 32;

    private readonly LoadingPictures pictures = new();
    private readonly SimpleLabel aniLabel = new();
    private readonly SimpleLabel? m_backgroundLabel;

    public LoadingLabelImpl(bool isNeedBackground = false, float centerPos_x = 320, float centerPos_y = 480)
    {
        if (isNeedBackground)
        {
            m_backgroundLabel = new() { rect = new(-10, -10, 660, 980) };
            m_backgroundLabel.setBackground("black_Translucent", TextureType.DECORATION);
            m_backgroundLabel.mystyle.Border = new(10, 10, 10, 10);
        }
        aniLabel.image = pictures.Current;
        var size = pictures.Current?.Size ?? default;
        // The caption's height is added before centring, so picture and caption are centred
        // together: a 64 by 64 picture at the default point gets the rect 288, 432, 64, 96.
        size.Y += Caption;
        aniLabel.rect = new(centerPos_x - size.X / 2, centerPos_y - size.Y / 2, size.X, size.Y);
        aniLabel.txt = Datas.getArString("Common.Loading");
        (aniLabel.mystyle.PicturePosition, aniLabel.mystyle.Alignment) = (PicturePosition.Above, Align.UpperCenter);
        aniLabel.mystyle.Normal.TextColor = Color.White;
        aniLabel.mystyle.Shadow = Color.Black.WithAlpha(0.7f);   // it stands on any ground
        aniLabel.SetFont(FontSize.Font_22, FontType.TREBUC);
    }

    public void ConstructData(bool isNeedBackground, float x, float y) { }
    public static bool IsPaint() => UIObject.IsPaint();

    public void Update() => aniLabel.image = pictures.Step();

    public void Draw()
    {
        if (!IsPaint()) return;
        var gui = Gui.Current;
        // The colour is shared by whatever draws through this Gui, so it is put back at the end.
        var color = gui.Color;
        gui.Color = Color.White.WithAlpha(Opacity);
        m_backgroundLabel?.Draw();
        gui.Color = Color.White;
        aniLabel.Draw();
        gui.Color = color;
    }
}
