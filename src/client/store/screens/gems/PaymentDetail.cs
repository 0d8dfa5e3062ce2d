/*
 * Shows a chest's content as a scrolling list. The owner sets chestId and then calls InitSubItem,
 * after Init has bound the list to its row template. Update has to be called for the list to move.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What lies in a chest that comes with gems.</summary>
public sealed class PaymentDetail : UIObject
{
    public ScrollList itemList = null!;
    /// <summary>What each row is copied from.</summary>
    public NewSubItem itemTemplate = null!;
    public SimpleLabel chestBg = null!, chestIcon = null!, chestName = null!, chestDesc = null!;
    public Button backBtn = null!;
    public int chestId;

    public override void Init()
    {
        base.Init();
        // A press on the button does nothing unless the owner assigns a handler of its own.
        backBtn.OnClick = () => { };
        itemList.Init(itemTemplate);
    }

    public void InitSubItem()
    {
        // The chest is looked up as "i" plus its id, so 1234 reads "i1234"; with no chest list,
        // null is passed on.
        itemList.SetData(ChestDetailDisplayData.GetOfferItems(Datas.Instance.chestlist()?["i" + _Global.GetString(chestId)]));
        itemList.ResetPos();
    }

    public override void Update() => itemList.Update();

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        chestBg.Draw();
        backBtn.Draw();
        chestIcon.Draw();
        chestName.Draw();
        chestDesc.Draw();
        itemList.Draw();
        Gui.Current.EndGroup();
    }
}
