/*
 * Fills the area for the next level and turns the upgrade into a prestige where the present level
 * ends one. showContent calls SetPrestigeRelativeComponent after the buttons have been set for a
 * plain upgrade, and OfferPrestige then overrides them. The two checks run last, and only while no
 * work is going on here, so that they can grey whatever was offered.
 */
using System.Globalization;

namespace Highmarch.Client;

// The next level, and the step to the next prestige, which takes the place of a plain upgrade.
public sealed partial class StandardBuildingContent
{
    private const int NEXTLEVEL_X = 25;

    public Label con_title2 = null!, l_NextLevel = null!, l_Prestige = null!;
    public Label? l_star1, l_star2, l_star3;

    private static GDS_Building Table => GameMain.GdsManager.GetGds<GDS_Building>()!;
    private Label?[] Stars => [l_star1, l_star2, l_star3];

    private void SetPrestigeRelativeComponent(Building.BuildingInfo info)
    {
        l_Prestige.txt = Datas.getArString("Common.Prestige");
        con_title2.txt = Datas.getArString("BuildingModal.NextLevel");
        var next = Table.getPrestigeDataFromRealLv(info.typeId, info.curLevel + 1);
        var (steps, level) = (_Global.INT32(next["prestige"]), _Global.INT32(next["level"]));
        l_NextLevel.txt = level.ToString(CultureInfo.InvariantCulture);
        // At such a level the prestige caption replaces the title, number and stars of the next
        // level; at the top level all of them are hidden.
        var ends = !info.isTopLevel && Table.isPrestigeLevel(info.typeId, info.curLevel);
        l_Prestige.SetVisible(ends);
        con_title2.SetVisible(!ends && !info.isTopLevel);
        l_NextLevel.SetVisible(!ends && !info.isTopLevel);
        Prestige.Show(Stars, ends || info.isTopLevel ? 0 : steps);
        if (ends) OfferPrestige(info);
        else
        {
            // Moves the number right to make room for the stars before it: if they are 65 wide, by
            // (65 + 5) / 2 - 5 = 30, to X 55. The stars are then placed by the left edge of the
            // centred number.
            l_NextLevel.rect.X = NEXTLEVEL_X + (steps < 1 ? 0 : (Prestige.WidthOf(steps) + 5) / 2 - 5);
            Prestige.Place(Stars, l_NextLevel.rect.X + l_NextLevel.rect.Width / 2 - l_NextLevel.GetWidth() / 2);
        }
    }

    private void OfferPrestige(Building.BuildingInfo info)
    {
        Set("l_content2", Datas.getArString("Prestige.BuildingModalDesc").Replace("{0}", info.buildName));
        sc_l_price.SetVisible(false);
        sc_l_saleComp.SetVisible(false);
        sc_l_instanttip.SetVisible(false);
        // While this building is being worked on, the buttons keep the cancel and speed-up that
        // ShowWork gave them.
        if (info.queueStatus != null) return;
        Offer(btn_ac1, Datas.getArString("Common.PrestigeBtn"), ACTION_PRESTIGE);
        // ShowWays may have left a handler here that offers to end the other construction; without
        // it the click only passes ACTION_PRESTIGE on.
        btn_ac1.OnClick = null;
        btn_ac1.rect.X = l_status.rect.X = BTN_BUILD_X2;
        btn_ac2.SetVisible(false);
        ShowTime(BTN_BUILD_X2, Text("BuildTime") + _Global.timeFormatStrPlus(info.buildtime), White);
        // A prestige that takes no time need not wait for builders who are busy elsewhere.
        var waits = info is { isOtherUpgrade: true, buildtime: > 0 };
        l_time.SetVisible(!waits);
        l_status.SetVisible(waits);
        // Asks the requirement list itself, because the content's own req_ok is also false
        // whenever another building is under way, even if this step need not wait.
        btn_ac1.EnableBlueButton(!waits && requirecon!.req_ok);
        sc_l_err.SetVisible(!requirecon!.req_ok);
        sc_l_err.txt = Text("ReqNotMet");
    }

    /// <summary>Hides the way to prestige while the server keeps it closed.</summary>
    private void CheckPrestigeOnOff(Building.BuildingInfo info)
    {
        // Zero means the type has no prestige. With a first prestige level of 10, a building at 9
        // is left alone and one at 10 is closed.
        var first = Table.getPrestigeLevel(info.typeId, 1);
        if (GameMain.Instance.getPrestigeOnOff() != 0 || first == 0 || info.curLevel < first) return;
        Close();
        Set("l_content2", Datas.getArString("Prestige.ComingSoon"));
    }

    /// <summary>Some levels are for some of a ruler's cities only.</summary>
    private void CheckCitySwitch(Building.BuildingInfo info)
    {
        if (!Building.Instance.CanBuildInThisCity(info.typeId, info.curLevel + 1, GameMain.Instance.getCurCityOrder())) Close();
    }

    private void Close()
    {
        btn_ac1.changeToGreyNew();
        btn_ac2.changeToGreyNew();
    }

    private void DrawNextLevel()
    {
        con_title2.Draw();
        l_Prestige.Draw();
        l_NextLevel.Draw();
        l_star1?.Draw();
        l_star2?.Draw();
        l_star3?.Draw();
    }
}
