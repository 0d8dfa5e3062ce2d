using System.Collections;

namespace Highmarch.Client;

/// <summary>Somebody whose letters or words the player does not want to read, and the way back.</summary>
public sealed class UserSettingItem : ListItem
{
    public Label userName = null!, divideLine = null!;
    public Button removeBtn = null!;

    private int userId;

    private static UserSettingMenu? Screen => MenuMgr.Instance.getMenu<UserSettingMenu>();

    public override void Init()
    {
        base.Init();
        divideLine.setBackground("between line_list_small", TextureType.DECORATION);
        userName.mystyle.RichText = false;      // players name themselves
        removeBtn.txt = Datas.getArString("Settings.UserRemove");
        removeBtn.OnClick = handleClick;
    }

    public override void SetRowData(object? data)
    {
        if (data is not Hashtable user) return;
        (userId, userName.txt) = (_Global.INT32(user["uid"]), _Global.GetString(user["name"]));
        removeBtn.IsAbout(userId);
    }

    private void handleClick()
    {
        if (Screen?.getListType() == 1) UserSetting.Instance.removeIgnoreUser(userId, successFunc);
        else UserSetting.Instance.removeBlockUser(userId, successFunc);
    }

    private static void successFunc(HashObject reply)
    {
        MenuMgr.Instance.PushMessage(Datas.getArString("Settings.UserToast"));
        Screen?.displayInfor();
    }

    public override void DrawItem()
    {
        userName.Draw();
        removeBtn.Draw();
        divideLine.Draw();
    }
}
