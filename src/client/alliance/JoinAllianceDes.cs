/*
 * Shows an introduction and a list of tips on joining an alliance, arranged by the screen that
 * holds it. Init loads the texts and must run first; SetLayout then picks the parts for the named
 * screen, sizes them and builds one row per tip; Draw paints the result. Clear removes the rows,
 * and SetLayout builds them again from the texts kept by Init.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Tells rulers without an alliance what one is good for. Three screens show it, each laid out in its own way.</summary>
public sealed class JoinAllianceDes : UIObject
{
    public Label title = null!, line = null!, icon = null!, infor = null!, bgLabel = null!;
    /// <summary>
    /// The pattern for the rows: createTips copies it for each tip and does not add it to the list
    /// itself.
    /// </summary>
    public JoinAllianceTipItem tip = null!;
    public ComposedUIObj composeObj = null!, tipCompose = null!;

    private string[] tipStrArr = [];
    private int borderX = 1;
    private float curWidth;

    public override void Init()
    {
        base.Init();
        composeObj.Init();
        tipCompose.Init();
        tip.Init();
        line.setBackground("between line", TextureType.DECORATION);
        title.txt = Datas.getArString("AllianceJoiner.JoinAlliance");
        infor.txt = Datas.getArString("AllianceJoiner.IntroSentence");
        // Either sign parts two tips, so "a@b" gives two rows.
        tipStrArr = Datas.getArString("AllianceJoiner.TipsList").Split('\r', '@');
    }

    /// <param name="menuName">Who shows it: "AllianceMenu", "ChatMenu" or "PopMenu".</param>
    public void SetLayout(string menuName)
    {
        curWidth = rect.Width;
        composeObj.rect = new(0, 0, curWidth, rect.Height);
        // Emptied first, so that a second call with another screen's name does not add its parts
        // to the earlier ones.
        composeObj.clearUIObject(false, false);
        UIObject[] parts = menuName switch
        {
            "AllianceMenu" => [title, icon, tipCompose],
            "ChatMenu" => [icon, tipCompose],
            "PopMenu" => [title, line, icon, infor, tipCompose],
            _ => [],
        };
        foreach (var part in parts) composeObj.addUIObject(part);
        // An unknown name shows no parts and leaves the border as it was.
        if (parts.Length > 0) borderX = menuName == "PopMenu" ? 40 : 30;
        if (menuName == "AllianceMenu")
        {
            title.SetFont(FontSize.Font_20, FontType.TREBUC);
            title.SetNormalTxtColor(FontColor.Button_White);
        }
        else if (menuName == "PopMenu")
        {
            title.SetFont(FontSize.Font_25, FontType.GEORGIAB);
            title.SetNormalTxtColor(FontColor.Grey);
        }
        // The border is taken off on both sides: in "PopMenu" a width of 640 leaves 640 - 2 * 40 =
        // 560.
        tipCompose.rect = new(borderX, 0, curWidth - 2 * borderX, tipCompose.rect.Height);
        title.rect = new(0, 0, curWidth, title.rect.Height);
        infor.rect = new(borderX, 0, curWidth - 2 * borderX, infor.rect.Height);
        infor.rect.Height = infor.GetTxtHeight() + 20;
        icon.rect.X = (curWidth - icon.rect.Width) / 2;
        // Comes after the width of tipCompose is set, which the rows take over, and before
        // composeObj is laid out, which needs the finished list.
        createTips(tipStrArr);
        composeObj.AutoLayout();
        bgLabel.rect = tipCompose.rect;
    }

    private void createTips(string[] arr)
    {
        tipCompose.clearUIObject();
        // Set on the pattern before it is copied, so that the rows get this width.
        tip.SetWidth(tipCompose.rect.Width);
        for (var i = 0; i < arr.Length; i++)
        {
            var row = Copies.Of(tip);
            row.resetDisplay(arr[i]);
            // The line only parts rows: of three tips, the first two have one and the last has
            // none.
            row.line.SetVisible(i < arr.Length - 1);
            tipCompose.addUIObject(row);
        }
        tipCompose.AutoLayout();
    }

    public void Clear() => tipCompose.clearUIObject();

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        // Drawn on its own and first, so that it lies behind the tips; it is not one of
        // composeObj's parts.
        bgLabel.Draw();
        composeObj.Draw();
        Gui.Current.EndGroup();
    }
}
