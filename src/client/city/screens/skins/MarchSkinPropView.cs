/*
 * Ties the shared item page to the marches: their skin data, their row template, and the list in
 * SkinContent that it goes back to.
 */
namespace Highmarch.Client;

public sealed class MarchSkinPropView : SkinPropView
{
    public MarchSkinPropViewItem marchSkinPropViewItem = null!;

    protected override ISkinModel Model => MarchSkinDataManager.Instance;
    protected override SkinPropViewItem RowTemplate => marchSkinPropViewItem;
    protected override SkinView ListOf(SkinContent tab) => tab.marchSkinView;
    protected override void GoBack(SkinContent tab) => tab.popMarchSkinPropView();
    public SkinView? GetMarchSkinView() => ListPage;
}
