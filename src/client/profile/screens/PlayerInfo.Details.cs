using System.Collections;
using System.Globalization;

namespace Highmarch.Client;

public sealed partial class PlayerInfo
{
    public Label? l_bg;
    public Label playerName = null!, level = null!, levelCondition = null!, power = null!, powerContent = null!, powerCondition = null!, xp = null!;
    public ProgressBar xpBar = null!;
    public Button btnItems = null!;

    private void InitDetails()
    {
        power.txt = Datas.getArString("MainChrome.MightInfo_Title") + ": ";
        powerCondition.txt = Datas.getArString("Common.MightDesc");
        playerName.mystyle.RichText = false;   // players name themselves
        btnItems.txt = Datas.getArString("Common.Items");
        btnItems.OnClick = () => MenuMgr.Instance.PushMenu("InventoryMenu", new Hashtable { ["selectedTab"] = 1, ["selectedList"] = 4 });
        detailTab.component = [.. new UIObject?[] { l_bg, playerName, level, btnItems, xpBar, xp, levelCondition, power, powerContent, powerCondition }.OfType<UIObject>()];
        detailTab.Init();
    }

    private void ShowDetails()
    {
        var seed = GameMain.Instance.getSeed();
        var (title, have, needed) = (_Global.INT32(seed.At("player", "title")), _Global.INT64(seed.At("xp", "xp")), _Global.INT64(seed.At("xp", "nextlvlxp")) + 1);
        ShowName();
        powerContent.txt = _Global.NumFormat(_Global.INT64(seed.At("player", "might")));
        level.txt = $"{Datas.getArString("MainChrome.LevelInfo_Title")}: {_Global.GetString(seed.At("player", "title"))}";
        levelCondition.txt = Datas.getArString(title < 3 ? "Common.LevelChestThree" : "Common.LevelChest");
        xp.txt = string.Create(CultureInfo.InvariantCulture, $"{have}/{needed}");
        xpBar.Init(null, 0, needed);
        xpBar.SetCurValue(have);
    }

    private void ShowName()
    {
        var id = Datas.Instance.tvuid();
        playerName.txt = _Global.GetString(GameMain.Instance.getSeed().At("players", "u" + _Global.GetString(id), "n")) + " " + Datas.GetFormattedString("PlayerInfo.UID", id);
    }
}
