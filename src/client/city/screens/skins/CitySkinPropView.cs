/*
 * Ties the shared item page to the castle: its skin data, its row template, and the list in
 * SkinContent that it goes back to.
 */
namespace Highmarch.Client;

public sealed class CitySkinPropView : SkinPropView
{
    public CitySkinPropViewItem citySkinPropViewItem = null!;

    protected override ISkinModel Model => CitySkinDataManager.Instance;
    protected override SkinPropViewItem RowTemplate => citySkinPropViewItem;
    protected override SkinView ListOf(SkinContent tab) => tab.citySkinView;
    protected override void GoBack(SkinContent tab) => tab.popCitySkinPropView();
    public SkinView? GetCitySkinView() => ListPage;
}
