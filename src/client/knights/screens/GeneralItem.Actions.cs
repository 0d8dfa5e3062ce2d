/*
 * Handles the clicks on a knight's row: it opens the pages for renaming, promotion and gear, and
 * asks the server to unlock him. An unlock runs from OnUnLockClicked to UnLockOK or UnLockError,
 * which work on the knight id taken at the click. UnLockOK changes the knight first and redraws
 * the row only if it still shows him.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// What the buttons of a knight do.
public sealed partial class GeneralItem
{
    private const int PiecesOfNewcomer = 5;

    public void OnRenameKnight() => Open("RenameKnightMenu");
    public void OnShowKnightPromoteMenu() => Open("KnightPromoteMenu");

    private void Open(string menu) => MenuMgr.Instance.PushMenu(menu, knightID, KnightViews.Zoom);

    private void OpenGear() => GearSysController.CheckIsGearSysUnlocked(() =>
    {
        // Runs only once the gear system is found unlocked; the decoration on the building is
        // removed as the gear page opens.
        BuildingDecMgr.getInstance().deleteDecoWithType((int)BuildingDecMgr.GearDecoType.GearSystem);
        MenuMgr.Instance.PushMenu("GearMenu", new object[] { knightID, "back" });
    }, conditions => GearSysHelpUtils.PopupDefaultDialog("", SystemCfgCondition.Describe("Gear.BlacksmithUnlockDesc", conditions), false));

    public void OnUnLockClicked()
    {
        // The id is kept in a local because knightID may change before the reply comes.
        var kid = knightID;
        if (kid > 0) VeskNet.UnlockKnights(kid, reply => UnLockOK(kid, reply), told => UnLockError(kid, told));
    }

    /// <summary>Frees the knight whom the server has unlocked, with the gear that he brings. By now the row may show another one.</summary>
    private void UnLockOK(int kid, HashObject reply)
    {
        if (GearManager.Instance.GearKnights.GetKnight(kid) is not { } knight)
        {
            Stage.Current.Services.Log.Write(LogKind.Warning, $"The unlocked knight {kid} is not known");
            return;
        }
        // Reads pos1 to pos5; a position that the reply leaves out is skipped.
        for (var n = 1; n <= PiecesOfNewcomer; n++)
            if (reply.At("gearlist", "pos" + n) is { } piece) Wear(piece, knight);
        knight.Locked = false;
        knight.SynLocked();
        // The gear is on and Locked is cleared by now, which ShowRank needs to offer promotion.
        // UnLock shows the promote button regardless, so ShowRank must come after it.
        if (Alive && knightID == kid)
        {
            UnLock();
            ShowStrength(knight, knight.Level);
            ShowRank(knight);
        }
        MenuMgr.Instance.PushMessage(Datas.getArString("ToasterPrompt.PumpkinKnightUsed").Replace("{0}", NameOf(knight)));
        if (reply["costItem"] is { } item) MyItems.Instance.subtractItem(_Global.INT32(item));
    }

    /// <summary>
    /// The piece is parsed before it enters the armoury, and is put on the knight only after that.
    /// </summary>
    private static void Wear(HashObject piece, Knight knight)
    {
        var arm = new Arm();
        arm.Parse(piece);
        GearManager.Instance.GearWeaponry.AddArm(arm);
        GearManager.Instance.PutArm(arm, knight);
    }

    /// <summary>Told is the item that is missing, or why else not.</summary>
    private static void UnLockError(int kid, string[] told)
    {
        var (message, code) = (told.ElementAtOrDefault(0), told.ElementAtOrDefault(1));
        // For this refusal the first string is an item id, used to look up the item's name, and
        // not a text to show.
        if (VeskNet.RefusalOf(code) == Constant.ErrorCode.NeedsPardon)
        {
            var name = GearManager.Instance.GearKnights.GetKnight(kid) is { } knight ? NameOf(knight) : "";
            MenuMgr.Instance.PushMessage(Datas.getArStringWithParams("ToasterPrompt.ItemRequired", Datas.getArString("itemName.i" + message), name));
        }
        else KnightViews.ShowRefusal(told);
    }

    /// <summary>
    /// Takes the order of the knight's own city, which need not be the current one.
    /// </summary>
    private static string NameOf(Knight knight) =>
        _Global.Plain(General.Instance.getKnightShowName(knight.Name, GameMain.Instance.getCityOrderWithCityId(knight.CityID)));
}
