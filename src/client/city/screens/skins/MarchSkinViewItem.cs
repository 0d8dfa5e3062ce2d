/*
 * Shows march pictures in the shared skin row.
 */
namespace Highmarch.Client;

public sealed class MarchSkinViewItem : SkinViewItem
{
    protected override void ShowPicture(string id) => SkinPictures.ShowMarch(itemIcon, id);
}
