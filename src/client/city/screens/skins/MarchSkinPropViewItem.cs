namespace Highmarch.Client;

public sealed class MarchSkinPropViewItem : SkinPropViewItem
{
    protected override string FailureText => "使用March皮肤道具失败：skinPropId: ";
    protected override void ShowPicture(string id) => SkinPictures.ShowMarch(itemIcon, id);

    /// <summary>What the player has for ever can't become longer.</summary>
    protected override bool IsOfUse(string skin) => MarchSkinDataManager.Instance.GetMarchSkinDataByID(skin) is not { endtime: -1 };
}
