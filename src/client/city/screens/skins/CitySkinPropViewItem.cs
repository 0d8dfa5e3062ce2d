/*
 * Gives the shared item row its castle picture and failure text.
 */
namespace Highmarch.Client;

public sealed class CitySkinPropViewItem : SkinPropViewItem
{
    protected override string FailureText => "使用城堡皮肤道具失败：skinPropId: ";
    protected override void ShowPicture(string id) => SkinPictures.ShowCity(itemIcon, id);
}
