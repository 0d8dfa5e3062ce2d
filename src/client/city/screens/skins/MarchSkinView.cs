/*
 * Ties the shared skin list to the data, texts and rows of the marches. Unlike the castle's list
 * it doesn't override Apply, so the base behaviour stands.
 */
namespace Highmarch.Client;

/// <summary>The looks of the marches.</summary>
public sealed class MarchSkinView : SkinView
{
    public MarchSkinViewItem marchSkinViewItem = null!;

    protected override ISkinModel Model => MarchSkinDataManager.Instance;
    protected override SkinViewItem RowTemplate => marchSkinViewItem;
    protected override string TipKey => "MarchSkin.buff2";
    protected override (string Text, string Title) HelpKeys => ("MarchSkin.ibutton", "MarchSkin.title");

    public string? currentMarchSkinId => UsedId;
    public bool IsMarchSkinUpdated => IsUpdated;
    public string GetItemMarchSkinIDByIndex(int index) => IdAt(index);

    public void pushMarchSkinPropView(string id) => OpenItems(id);
    /// <summary>
    /// The cast needs a skin from MarchSkinDataManager; one of another kind would throw.
    /// </summary>
    protected override void ShowItems(SkinContent tab, SkinData skin) => tab.pushMarchSkinPropView((MarchSkinData)skin);
    protected override void Leave(SkinContent tab) => tab.BackOtherViewFromMarchSkinView();
}
