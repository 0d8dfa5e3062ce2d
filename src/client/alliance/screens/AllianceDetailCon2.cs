/*
 * Draws a header, the alliance detail, an optional label and the leader button as one clipped
 * group, and passes Update on to the detail alone.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The page about one alliance, with a way to write to its leader.</summary>
public sealed class AllianceDetailCon2 : ComposedUIObj
{
    public NavigatorHead nav_head = null!;
    public AllianceDetail detail = null!;
    public Button btn_send = null!;
    public Label? l_bottom;

    public override void Init()
    {
        base.Init();
        nav_head.Init();
        nav_head.titleTxt = Datas.getArString("Common.Details");
        detail.Init();
        detail.setRectHeight(detail.rect.Height);
        btn_send.txt = Datas.getArString("Alliance.MessageLeader");
    }

    public override void Draw()
    {
        // Leaving before BeginGroup keeps the group calls paired; a return between them would
        // leave the group open.
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        nav_head.Draw();
        detail.Draw();
        l_bottom?.Draw();
        btn_send.Draw();
        Gui.Current.EndGroup();
    }

    public override void Update() => detail.Update();
}
