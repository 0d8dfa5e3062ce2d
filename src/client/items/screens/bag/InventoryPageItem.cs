/*
 * Shows one page tab and reports taps on it. A tap sends the page's type as a notification, and
 * Update compares that type with the menu's current page, so the highlight follows the menu and
 * not the tap itself.
 */
namespace Highmarch.Client;

/// <summary>The tab of a page of the player's things.</summary>
public sealed class InventoryPageItem : ListItem
{
    public sealed record Page(int Type, string Name);

    public Label tabBack = null!, tabName = null!;
    public Button clickButton = null!;

    private Page? pageData;

    public override void Init()
    {
        base.Init();
        useGroupDraw = false;
        clickButton.OnClick = () => MenuMgr.Instance.sendNotification(Constant.Notice.InventoryPage, GetPageType());
    }

    public override void SetRowData(object? data)
    {
        pageData = data as Page;
        tabName.txt = pageData?.Name ?? "";
    }

    /// <summary>
    /// Without a bound page the type is 0, both in the notification and in the comparison in
    /// Update.
    /// </summary>
    public int GetPageType() => pageData?.Type ?? 0;

    public override void Update()
    {
        var isShown = (handlerDelegate as InventoryMenu)?.Page == GetPageType();
        tabBack.setBackground(isShown ? "tab_big_down" : "tab_big_normal", TextureType.BUTTON);
        tabName.SetNormalTxtColor(isShown ? FontColor.TabDown : FontColor.TabNormal);
    }

    public override void DrawItem()
    {
        clickButton.Draw();
        tabBack.Draw();
        tabName.Draw();
    }
}
