/*
 * Turns clicks on the popup's buttons into marches, recalls and scouting. Most handlers dismiss
 * the popup first, then test whether the deed is allowed, then build a MarchStart with To. Hiding
 * the popup leaves slotInfo set, which is why place and holder can still be read after dismiss.
 * March is the common gate: it hands the start to GameMain only if checkMarch agrees, and
 * checkMarch itself tells the player why not.
 */
using MarchType = Highmarch.Rules.Constant.MarchType;

namespace Highmarch.Client;

// Everything that sends an army to the tile begins here.
public sealed partial class TileInfoPopUp
{
    /// <summary>Who is under protection can't be attacked; tiles of the tournament always can.</summary>
    public bool couldBeAttack() => TileTypes.IsTournament(_Global.INT32(slotInfo?["tileType"])) || _Global.INT32(tileUserInfo?["w"]) is not (2 or 3);
    public bool couldBeScout() => couldBeAttack();

    /// <summary>Whether such a march may begin now; tells why not.</summary>
    public static bool checkMarch(int type)
    {
        // The limit on marches is tested first, so only one reason is told at a time. In the
        // second test "or" joins the two types before "&&" applies, so both kinds of gathering
        // need the hall.
        if (!Attack.Instance.checkOverMarch()) Attack.TellOfOverMarch();
        else if (type is MarchType.COLLECT or MarchType.COLLECT_RESOURCE && General.LacksHall) General.AskForHall();
        else return true;
        return false;
    }

    private static void Refuse(string key) => ErrorMgr.Instance.PushError("", Datas.getArString(key));

    /// <summary>
    /// Without a type the player chooses later; March then tests DefaultSelectType instead.
    /// </summary>
    private MarchStart To(int? type = null) => new((_Global.INT32(slotInfo?["xCoord"]), _Global.INT32(slotInfo?["yCoord"])), type);

    private int Holder => _Global.INT32(slotInfo?["tileUserId"]);

    /// <summary>
    /// For a march to one's own city Type is null, so TRANSPORT, its default, is what gets checked.
    /// </summary>
    private static void March(MarchStart start)
    {
        if (checkMarch(start.Type ?? start.DefaultSelectType)) GameMain.Instance.SetMarchData(start);
    }

    /// <summary>
    /// The start is built before AskForRoom is called, so the callback marches to this tile even if
    /// another one has been displayed by then.
    /// </summary>
    private void onAttackBtnClick()
    {
        dismiss();
        if (!couldBeAttack()) Refuse("Error.err_208");
        else
        {
            var start = To(MarchType.ATTACK);
            WildernessMgr.Instance.AskForRoom(_Global.INT32(slotInfo?["tileType"]), start.Place!.Value.X, start.Place.Value.Y, () => March(start));
        }
    }

    /// <summary>
    /// Only camps above HighestCamp use up the remaining times: one level higher with 0 left is
    /// refused with err_258, while a camp exactly at HighestCamp is not asked for them.
    /// </summary>
    private void onCampAttackBtnClick()
    {
        dismiss();
        if (!couldBeAttack()) Refuse("Error.err_208");
        else if (_Global.INT32(detailInfo.tileLevel) > MarchRules.HighestCamp && Datas.Instance.getPicCampRemainTimes() <= 0) Refuse("Error.err_258");
        else March(To(MarchType.ATTACK) with { CampLevel = _Global.INT32(slotInfo?["tileLevel"]) });
    }

    /// <summary>
    /// Protection is not tested here, nor for transports; it bars attacks, rallies and scouting.
    /// </summary>
    private void onReinforceBtnClick()
    {
        dismiss();
        March(To(MarchType.REINFORCE) with { Holder = Holder });
    }

    private void onTransportBtnClick()
    {
        dismiss();
        March(To(MarchType.TRANSPORT) with { Holder = Holder });
    }

    /// <summary>Begins a march to one of the player's own cities. Its type is left open, so that he chooses: goods, help or a move for good.</summary>
    private void onMyCityMarchBtnClick()
    {
        dismiss();
        March(To() with
        {
            Types = [MarchType.TRANSPORT, MarchType.REINFORCE, MarchType.REASSIGN],
            DefaultSelectType = MarchType.TRANSPORT,
            CityId = _Global.INT32(slotInfo?["tileCityId"]),
        });
    }

    /// <summary>The choices are minutes for which the others are awaited.</summary>
    private void onBttomBtnRallyAttackClick()
    {
        dismiss();
        // Types holds waiting times here, not march types as it does for one's own city. Type is
        // set, so checkMarch still judges a RALLY_ATTACK.
        if (!couldBeAttack()) Refuse("Error.err_208");
        else March(To(MarchType.RALLY_ATTACK) with { Types = [1, 2, 3, 5, 10, 2000] });
    }

    /// <summary>
    /// Looked up afresh at each read, so it turns null as soon as the manager no longer finds goods
    /// at the tile.
    /// </summary>
    private CollectResourcesInfo? Goods => CollectionResourcesMgr.instance().Find(_Global.INT32(slotInfo?["xCoord"]), _Global.INT32(slotInfo?["yCoord"]));
    private static int GatheringOf(CollectResourcesInfo goods) => goods.resourcesType == CollectionResourcesMgr.Carmot ? MarchType.COLLECT : MarchType.COLLECT_RESOURCE;

    private void onCollectBtnClick()
    {
        if (Goods is { } goods) March(To(GatheringOf(goods)) with { Gatherer = gatherer });
    }

    /// <summary>
    /// The goods are read once to choose the question and again when the player agrees, because the
    /// gathering may have ended or changed meanwhile. If they are gone nothing is recalled, but the
    /// popup still closes.
    /// </summary>
    private void onGoHomeBtnClick()
    {
        if (Goods is not { } goods) return;
        Ask(goods.resourcesType == CollectionResourcesMgr.Carmot ? "RoziriMarch.ReturnConfirm" : "ResearchCollect.CancelNotice", () =>
        {
            if (Goods is { } there) RallyPoint.Instance.recall(there.marchId, GatheringOf(there), there.cityId);
            dismiss();
        });
    }

    private static void Ask(string key, Action yes) => MenuMgr.Instance?.Ask(new(Datas.getArString(key), yes) { Shape = QuestionShape.Middle });

    /// <summary>
    /// The missing research is told before protection, so a player without it gets the dialog even
    /// for a protected tile.
    /// </summary>
    private void onScoutBtnClick()
    {
        dismiss();
        if (global::Highmarch.Client.Research.Instance.getMaxLevelForType(Constant.Research.STEALTH) < 1) AskForScouts();
        else if (!couldBeScout()) Refuse("Error.err_208");
        else Open("ScoutMenu", To() with { Holder = Holder }, "trans_zoomComp");
    }

    /// <summary>Scouts are trained in the academy: the dialog leads there.</summary>
    private void AskForScouts() => MenuMgr.Instance?.Ask(new(Datas.getArString("Scout.ResearchNeededDesc"), () =>
    {
        // -1 means that no academy stands; then AskFor takes over and nothing is opened.
        var place = Building.Instance.getPositionForType(Constant.Building.ACADEMY);
        if (place == -1)
        {
            Building.Instance.AskFor(Constant.Building.ACADEMY, "Scout.NoUniversityDesc");
            return;
        }
        MenuAccessor.AcademyBuildingChangeStartIndex(1);
        Building.Instance.openStandardBuilding(Constant.Building.ACADEMY, place);
    })
    {
        Title = $"{Datas.getArString("Common.Scout")} ({detailInfo.x},{detailInfo.y})",
        Confirm = "Common.University", Cancel = "Common.Cancel_Button", Shape = new(400, 140),
    });
}
