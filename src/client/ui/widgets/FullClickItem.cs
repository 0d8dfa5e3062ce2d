/*
 * Gives a list row a button over nearly its whole area and prepares a separating line. Init sizes
 * both from rect, so the row needs its size before that call; DrawItem draws the base row first
 * and the tinted button over it.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A row that is one button all over. Who derives from it draws the line below.</summary>
public class FullClickItem : ListItem
{
    public SimpleButton btnDefault = new();
    public SimpleLabel line = new();

    public override void Init()
    {
        btnDefault.mystyle ??= new();
        var style = btnDefault.mystyle;
        // A style that already has a pressed picture keeps its own pictures and border.
        if (style.Active.Background == null)
        {
            style.Normal.Background = TextureMgr.Instance.LoadTexture("a_0_square", TextureType.BACKGROUND);
            style.Active.Background = TextureMgr.Instance.LoadTexture("square_black", TextureType.BACKGROUND);
            style.Border = new(14, 14, 14, 14);
        }
        btnDefault.rect = new(0, 0, rect.Width, rect.Height - 5);
        line.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture("between line_list_small", TextureType.DECORATION);
        line.rect = new(5, rect.Height - 4, rect.Width - 10, 4);
    }

    public override void DrawItem()
    {
        base.DrawItem();
        DrawDefaultBtn();
    }

    public void DrawDefaultBtn()
    {
        var gui = Gui.Current;
        var color = gui.Color;
        gui.Color = Color.Black.WithAlpha(0.4f);
        btnDefault.Draw();
        gui.Color = color;
    }
}
