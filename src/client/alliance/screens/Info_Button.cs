/*
 * Draws one entry of a menu, with a title, a line of text and an optional new mark, and reports a
 * tap anywhere on it. Both buttons call nextHandler with clickParam. Init prepares the looks, and
 * setStrings may be called again whenever the texts change.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>An entry that leads to another page: all of it is a button.</summary>
public sealed class Info_Button : UIObject
{
    public Label l_title = null!, l_content = null!, new_Icon = null!;
    public Button btn_next = null!, area_Btn = null!;
    public Action<object?>? nextHandler;
    public object? clickParam;

    private ITexture? texture_line;

    public override void Init()
    {
        base.Init();
        // The handler and its parameter are read at the tap, so they can be attached after Init,
        // as Info2_Main_View does. Without a handler nothing happens.
        btn_next.OnClick = area_Btn.OnClick = () => nextHandler?.Invoke(clickParam);
        // Shifted up by 5 and made smaller to match: an entry of 600 by 90 gets an area from 10 to
        // 600 across and from -5 to 80 down.
        area_Btn.rect = new(10, -5, rect.Width - 10, rect.Height - 5);
        // Fills in pictures and border only where the style has no pressed picture yet, so one
        // that was set beforehand is kept.
        if (area_Btn.mystyle.Active.Background == null)
        {
            area_Btn.mystyle.Normal.Background = TextureMgr.Instance.LoadTexture("a_0_square", TextureType.BACKGROUND);
            area_Btn.mystyle.Active.Background = TextureMgr.Instance.LoadTexture("square_black", TextureType.BACKGROUND);
            area_Btn.mystyle.Border = new(14, 14, 14, 14);
        }
        new_Icon.setBackground("NewFeatures_icon", TextureType.DECORATION);
        new_Icon.SetVisible(false);
        texture_line = TextureMgr.Instance.LoadTexture("between line_list_small", TextureType.DECORATION);
    }

    public void setStrings(string title, string content)
    {
        (l_title.txt, l_content.txt) = (title, content);
        // Follows the title's width, so the title must be written first: at 20 and 100 wide, the
        // mark goes to 125.
        new_Icon.rect.X = l_title.rect.X + l_title.GetWidth() + 5;
    }

    public void ShowNewIcon(bool isShow) => new_Icon.SetVisible(isShow);

    public override void Draw()
    {
        if (!visible) return;
        var gui = Gui.Current;
        gui.BeginGroup(rect);
        drawTexture(texture_line, 13, 87, 620, 4);
        var color = gui.Color;
        gui.Color = Color.Black.WithAlpha(0.4f);
        // Drawn under the texts and with a darkened colour, which is put back right after, or the
        // labels and all later drawing would be tinted too.
        area_Btn.Draw();
        gui.Color = color;
        l_title.Draw();
        l_content.Draw();
        btn_next.Draw();
        new_Icon.Draw();
        gui.EndGroup();
    }
}
