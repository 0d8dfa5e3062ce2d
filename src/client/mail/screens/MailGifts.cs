using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Two of the things that came with a mail, side by side.</summary>
public sealed class MailGifts : UIObject
{
    public MailGift left = null!, right = null!;

    public override void Init()
    {
        base.Init();
        left.Init();
        right.Init();
    }

    /// <summary>The last of an odd number stands alone.</summary>
    public void SetData((int Item, long Count) first, (int Item, long Count)? second, bool isGone)
    {
        left.SetData(first, isGone);
        right.SetVisible(second != null);
        if (second is { } other) right.SetData(other, isGone);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        left.Draw();
        right.Draw();
        Gui.Current.EndGroup();
    }
}

/// <summary>An item with its name and count; covered when it can't be claimed any more.</summary>
public sealed class MailGift : UIObject
{
    public Label back = null!, title = null!, description = null!, cover = null!;
    public ItemPic itemPic = null!;

    public override void Init()
    {
        base.Init();
        itemPic.Init();
    }

    public void SetData((int Item, long Count) gift, bool isGone)
    {
        itemPic.SetId(gift.Item);
        title.txt = MyItems.GetItemName(gift.Item);
        description.txt = "x " + _Global.NumFormat(gift.Count);
        cover.SetVisible(isGone);
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        back.Draw();
        title.Draw();
        description.Draw();
        itemPic.Draw();
        cover.Draw();
        Gui.Current.EndGroup();
    }
}
