using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>An item that gives a skin: how many there are, and a button that uses one.</summary>
public abstract class SkinPropViewItem : ListItem
{
    public Label itemIcon = null!, itemIconMask = null!, itemName = null!, itemDescription = null!, labelUse = null!, labelOwnCount = null!;
    public Label? itemBGFrame;
    public Button btnUse = null!;

    private SkinPropView? page;
    private SkinItemData? item;

    /// <summary>How a line of the log about a failure begins.</summary>
    protected abstract string FailureText { get; }
    protected abstract void ShowPicture(string id);
    /// <summary>Whether more time with the skin would be of use.</summary>
    protected virtual bool IsOfUse(string skin) => true;

    public void SetCitySkinPropView(SkinPropView owner) => page = owner;

    public override void Init()
    {
        base.Init();
        itemBGFrame?.setBackground("backFrame", TextureType.FTE);
        btnUse.OnClick = handleUseClick;
        item = null;
    }

    public override void SetRowData(object? data)
    {
        item = (SkinItemData)data!;
        ShowPicture(item.skinid);
        itemIconMask.setBackground(item.bgItem.Length > 0 ? item.bgItem : "Gear_circle_0", TextureType.BUTTON);
        itemName.txt = Datas.getArString("ItemName.i" + item.id);
        itemDescription.txt = Datas.getArString("ItemDesc.i" + item.id);
        labelUse.txt = Datas.getArString("Common.Use_button");
        labelOwnCount.txt = _Global.Owned(item.count);
        btnUse.EnableBlueButton(item.count > 0 && IsOfUse(item.skinid));
    }

    /// <summary>Asks first when the player has the skin for some more time.</summary>
    public void handleUseClick()
    {
        if (item is not { count: > 0, skinid.Length: > 0 } chosen || page is not { } owner) return;
        if (!owner.IsWorth(chosen.skinid))
        {
            Use(owner, chosen.id);
            return;
        }
        MenuMgr.Instance.Ask(new(Datas.getArString("CastleSkin.Tips3"), () => Use(owner, chosen.id))
        {
            Confirm = "Common.Yes", Cancel = "Common.No", Shape = QuestionShape.High,
        });
    }

    private void Use(SkinPropView owner, int id) => owner.Use(id, _ =>
    {
        owner.RefershScrollList();
        MenuMgr.Instance.PushMessage(Datas.getArString("CastleSkin.Tips2"));
    }, error =>
    {
        _GlobalLog.LogWarning($"{FailureText}{id} <color=#ff0000>errorMsg:{error.ElementAtOrDefault(0)}  errorCode:{error.ElementAtOrDefault(1)}</color>");
        OfferRetry(owner, error);
    });

    /// <summary>When only the answer was lost the item may be used: nobody uses a second one before he sees that.</summary>
    private void OfferRetry(SkinPropView owner, string[] error)
    {
        var isLost = error is [_, VeskNet.NET_ERROR, ..];
        owner.PopUpErrorInfo(error, isLost ? () => owner.Renew(UseNewest, again => OfferRetry(owner, again)) : handleUseClick, null);

        void UseNewest()
        {
            if (item != null) item = owner.Newest(item);
            handleUseClick();
        }
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        itemBGFrame?.Draw();
        itemIconMask.Draw();
        itemIcon.Draw();
        itemName.Draw();
        itemDescription.Draw();
        btnUse.Draw();
        labelUse.Draw();
        labelOwnCount.Draw();
        Gui.Current.EndGroup();
    }
}
