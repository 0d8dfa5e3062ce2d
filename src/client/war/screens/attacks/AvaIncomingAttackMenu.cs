/*
 * Runs a popup with two pages on one navigator: the list of incoming attacks and the detail of one
 * of them. A notification with a march id opens the detail, and popping it leads back to a list
 * that is filled anew. Updates and drawing go through the navigator, and nc.topUI tells whether
 * the list is in front.
 */
using static Highmarch.Rules.Constant.Notice;

namespace Highmarch.Client;

/// <summary>The enemy's armies on the way to the alliance's tiles, and what the watchtower sees of each.</summary>
public sealed class AvaIncomingAttackMenu : PopMenu
{
    public Label splitLine = null!;
    public AvaIncomingAttackList list = null!;
    public AvaIncomingAttackDetail detail = null!;

    private readonly NavigatorController nc = new();

    public override NavigatorController getmyNacigator() => nc;

    public override void Init()
    {
        base.Init();
        title?.txt = Datas.getArString("AVA.chrome_attackmetitle");
        splitLine.setBackground("between line", TextureType.DECORATION);
        list.Init();
        detail.Init();
        nc.clear();
        nc.Init();
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        nc.push(list);
        Fit();
    }

    public override void OnPushOver()
    {
        base.OnPushOver();
        ShowAll();
    }

    private void ShowAll()
    {
        list.RefreshData();
        Fit();
    }

    /// <summary>The sheet is as high as its rows; only the page of an attack needs all of it.</summary>
    private void Fit()
    {
        // The row count comes from the march data and not from the list, so the height is right
        // even in OnPush, before RefreshData has filled the rows.
        if (nc.topUI == list) EndSheetBelow(list.scroll, GameMain.Ava.March.IncomingAttackList.Count, list.rect.Y);
    }

    public override void handleNotification(string? type, object? body)
    {
        base.handleNotification(type, body);
        // Answered only while the list is in front, so a second notification can't push the detail
        // on top of itself.
        if (type == AvaInspectIncomingAttackDetail && nc.topUI == list) ViewDetail(_Global.INT32(body));
    }

    private void ViewDetail(int marchId)
    {
        if (GameMain.Ava.March.GetIncomingAttackById(marchId) is not { } march)
        {
            ShowAll();     // it fights or turns back by now
            return;
        }
        // Set before the push and cleared by its own call, so it serves one visit to the detail.
        // The list is read again because attacks may have come or gone meanwhile.
        nc.popedFunc = (_, _) =>
        {
            nc.popedFunc = null;
            detail.Clear();
            ShowAll();
        };
        OpenSheet();
        detail.SetUIData(new AvaIncomingAttackDetailData(march));
        detail.OnGoBack = () => nc.pop(detail);
        nc.push(detail);
    }

    public override void Update()
    {
        base.Update();
        nc.u_Update();
    }

    public override void FixedStep()
    {
        base.FixedStep();
        nc.u_FixedUpdate();
    }

    public override void DrawItem()
    {
        base.DrawItem();
        splitLine.Draw();
        nc.DrawItems();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        list.OnPopOver();
        detail.Clear();
        nc.clear();
    }
}
