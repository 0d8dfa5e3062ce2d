/*
 * Shows castle pictures in the shared skin row.
 */
namespace Highmarch.Client;

public sealed class CitySkinViewItem : SkinViewItem
{
    protected override void ShowPicture(string id) => SkinPictures.ShowCity(itemIcon, id);
}
