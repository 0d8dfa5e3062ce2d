/*
 * Shows a list of the kinds of points on the expedition's road, each with a picture, a name and a
 * description. Init sets up the list from its template row, OnPush fills it with eventPointsarray,
 * and OnPopOver empties it again. Each entry ends in
 * MistExpeditionSceneEventPointsItem.SetRowData, which turns its keys into texts.
 */
namespace Highmarch.Client;

/// <summary>Tells what waits at the points of the road.</summary>
public sealed class MistExpeditionSceneEventPoints : PopMenu
{
    /// <summary>One kind of points.</summary>
    public sealed class EventPoints
    {
        /// <summary>
        /// The first two are language keys, resolved when the row gets its data; image is a name
        /// that MistFindView.Picture seeks first among the shared icons, then among the
        /// expedition's own pictures.
        /// </summary>
        public string langKey_Scene_EventName = "", langKey_Scene_EventDesc = "", image = "";
    }

    public Label divideLine = null!;
    public ScrollList scrollList = null!;
    public ListItem item = null!;
    public string langKey_Scene_EventIntro = "";
    public EventPoints[] eventPointsarray = [];

    public override void Init()
    {
        base.Init();
        btnClose?.OnClick = handleBack;
        divideLine.setBackground("between line", TextureType.DECORATION);
        scrollList.Init(item);
    }

    public void handleBack() => MenuMgr.Instance.PopMenu(menuName);

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Filled on every push, because OnPopOver clears the list.
        scrollList.SetData(eventPointsarray);
        scrollList.ResetPos();
        title?.txt = Datas.getArString(langKey_Scene_EventIntro);
    }

    public override void Update()
    {
        base.Update();
        scrollList.Update();
    }

    public override void DrawItem()
    {
        divideLine.Draw();
        scrollList.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        scrollList.Clear();
    }
}

/// <summary>A row of the list of event points.</summary>
public sealed class MistExpeditionSceneEventPointsItem : ListItem
{
    public Label itemIcon = null!, itemTitle = null!, itemDescription = null!, divideline = null!;

    public override void SetRowData(object? data)
    {
        // Data of another type leaves the row as it was.
        if (data is not MistExpeditionSceneEventPoints.EventPoints point) return;
        MistFindView.Picture(itemIcon, point.image);
        itemTitle.txt = Datas.getArString(point.langKey_Scene_EventName);
        itemDescription.txt = Datas.getArString(point.langKey_Scene_EventDesc);
    }

    public override void DrawItem()
    {
        itemIcon.Draw();
        itemDescription.Draw();
        divideline.Draw();
        itemTitle.Draw();
    }
}
