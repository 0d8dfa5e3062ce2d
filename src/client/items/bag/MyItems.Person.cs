namespace Highmarch.Client;

// The items that give the ruler another name and another portrait.
public sealed partial class MyItems
{
    /// <summary>Takes an item for it. Menus hear that the name is done with, whether or not it has changed.</summary>
    public void changeNameDo(string name)
    {
        var uid = Datas.Instance.tvuid();
        if (!FoundingRule.IsRulersName(name)) ErrorMgr.Instance.PushError("", Datas.getArString("Error.err_51"));
        else if (!IsSameName(name)) VeskNet.ChangeName(Constant.ItemId.RulerName, GameMain.Instance.getCurCityId(), name, _ =>
        {
            subtractItem(Constant.ItemId.RulerName);
            Seed.Make("player", "name").Value = name;
            Seed.Make("players", "u" + Text(uid), "n").Value = name;
            Quests.Instance.checkForElse();
            MapMemCache.instance.onUserNameChanged(uid, name);
            Named();
            Toast("ToastMsg.ChangeNameSuccess");
        }, errors =>
        {
            TellWhyNot(errors);
            Named();
        });
    }

    /// <summary>Buys the item and gives the player the name. Nothing is bought for a name that nobody can have, or that he has already.</summary>
    public void changeNameBuyAndDo(string name)
    {
        if (!FoundingRule.IsRulersName(name)) ErrorMgr.Instance.PushError("", Datas.getArString(FoundingRule.IsName(name) ? "Error.err_51" : "Error.NameNotAllowed"));
        else if (!IsSameName(name)) Shop.Instance.swiftBuy(Constant.ItemId.RulerName, () => changeNameDo(name));
    }

    /// <summary>Whether the player has that name already. If so, he has been told.</summary>
    private static bool IsSameName(string name)
    {
        if (name != GameMain.Instance.getUserName()) return false;
        ErrorMgr.Instance.PushError("", Datas.getArString("Error.err_50"));
        Named();
        return true;
    }

    private static void Named() => MenuMgr.Instance.SendNotification("ChangeName", null);

    public void changeAvatarDo(string avatar) => AvatarMgr.Instance.RequestChangeAvatar(avatar, _ =>
    {
        subtractItem(Constant.ItemId.Portrait);
        MenuMgr.Instance.SendNotification("ChangeAvatar", null);
        Toast("Avatar.SelectSucceed");
    }, TellWhyNot);

    public void changeAvatarBuyAndDo(string avatar)
    {
        if (!AvatarMgr.Instance.AvatarAvailable(avatar)) return;
        Shop.Instance.swiftBuy(Constant.ItemId.Portrait, () =>
        {
            MenuMgr.Instance.SendNotification("OnItemAmountChanged", null);
            changeAvatarDo(avatar);
        });
    }
}
