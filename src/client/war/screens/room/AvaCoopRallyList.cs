/*
 * Shows the alliance's rallies as rows, or a text when there are none. RequestAndInitData empties
 * the list and sends the request; the answer does not come back here but to AvaCoopRallyContent,
 * which then calls UpdateRallyList to show Summary.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>All rallies that wait or march.</summary>
public sealed class AvaCoopRallyList : UIObject
{
    public ScrollList scrollList = null!;
    public Label lbFrame = null!, emptyText = null!;
    public AvaCoopRallyItem itemTemplate = null!;

    public override void Init()
    {
        base.Init();
        scrollList.Init(itemTemplate);
        lbFrame.setBackground("square_black", TextureType.DECORATION);
        emptyText.txt = Datas.getArString("AVA.NoRallyMarch");
    }

    public void RequestAndInitData()
    {
        _GlobalLog.Log("[AvaCoopRallyList RequestAndInitData]");
        // Emptied before the request, so that rallies from an earlier answer cannot be tapped
        // while the new one is awaited.
        scrollList.Clear();
        scrollList.ClearData2();
        GameMain.Ava.RallyShare.RefreshRallyList();
    }

    public void UpdateRallyList()
    {
        scrollList.SetData(GameMain.Ava.RallyShare.Summary);
        scrollList.ResetPos();
    }

    public override void Update()
    {
        base.Update();
        scrollList.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        lbFrame.Draw();
        scrollList.Draw();
        if (scrollList.GetDataLength() == 0) emptyText.Draw();
        Gui.Current.EndGroup();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        scrollList.Clear();
        scrollList.ClearData2();
    }
}
