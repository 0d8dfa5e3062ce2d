/*
 * Shows one march on a page, from a record of the player's or from the troops on a tile. Init must
 * run first; then showMarchInfo picks the source and clears the page, and didShowed asks for
 * details when none are stored or the march is gathering. Replies go through updateData, which
 * stores them on the record, fills the labels and list and has Offer set the buttons. Each Update
 * follows a replaced record and runs the survey countdown.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>All about one march: who goes, in what state, and what the player can do about it. Screens show it as a page of theirs.</summary>
public sealed partial class RallyMarchInfo : ComposedUIObj
{
    /// <summary>
    /// The number of troop kinds looked for in a reply: unit0Return to unit34Return.
    /// </summary>
    private const int Kinds = 35;

    public Button btn_back = null!, btn_recall = null!, btn_speedup = null!;
    public Label l_title = null!, l_img = null!, l_name = null!, l_type = null!, l_status = null!, l_tileType = null!, l_owner = null!;
    public Label l_surving = null!, l_time = null!, line = null!;
    public ScrollList scroll_troop = null!;
    public RallyTroopItem ins_troopItem = null!;

    private NavigatorController nc = new();
    /// <summary>What is shown is either this, a march of the player's, or the troops on a tile below.</summary>
    private MarchVO? rmvo;
    private Attack.TileTroopInfo? wildTroop;
    /// <summary>
    /// The march on the page now; Ask compares marchId with the one it asked for, to know late
    /// replies.
    /// </summary>
    private int marchId, marchType, fromCityId;
    /// <summary>
    /// The time last written to l_time, so that the text is made only when the value changes.
    /// </summary>
    private long shownTime = -1;

    public Attack.TileTroopInfo? getTileTroopInfo() => wildTroop;

    public void Init(NavigatorController pages)
    {
        nc = pages;
        component = [l_title, l_img, l_name, l_type, l_status, l_tileType, l_owner, l_surving, l_time, line, scroll_troop, btn_back, btn_recall, btn_speedup];
        l_surving.txt = Datas.getArString("Common.Surveying");
        line.setBackground("between line", TextureType.DECORATION);
        scroll_troop.Init(ins_troopItem);
        btn_back.OnClick = nc.pop;
    }

    /// <summary>
    /// The two casts leave at most one source set. Details stay hidden until a reply fills them,
    /// which happens at once if the record already holds one.
    /// </summary>
    public void showMarchInfo(object march)
    {
        (rmvo, wildTroop) = (march as MarchVO, march as Attack.TileTroopInfo);
        foreach (var part in (UIObject[])[l_name, l_type, l_status, l_tileType, l_owner, l_surving, l_time, btn_recall, btn_speedup]) part.SetVisible(false);
        scroll_troop.SetData(Array.Empty<object>());
        if (rmvo != null) ShowOwn(rmvo);
        else if (wildTroop != null) ShowThere(wildTroop);
        if (Known is { } known) updateData(known);
    }

    private void ShowOwn(MarchVO own)
    {
        (marchId, marchType, fromCityId) = (own.marchId, own.marchType, own.fromCityId);
        // A negative coordinate means that there is no place to show, so the title has the type
        // alone.
        l_title.txt = RallyMoveItem.TypeOf(marchType) + (own.toXCoord < 0 || own.toYCoord < 0 ? "" : $" ({own.toXCoord},{own.toYCoord})");
        RallyMoveItem.Portrait(l_img, marchType, own.knightName, Order);
    }

    private void ShowThere(Attack.TileTroopInfo troops)
    {
        // Recall sets this mark on the record; showing the troops again takes it back.
        troops.c_willBeRemoved = false;
        (marchId, marchType, fromCityId) = (_Global.INT32(troops.marchId), MarchType.REINFORCE, _Global.INT32(troops.fromCityId));
        l_title.txt = $"{RallyMoveItem.TypeOf(marchType)} ({troops.from})";
        RallyMoveItem.Portrait(l_img, marchType, troops.general, Order);
    }

    /// <summary>
    /// Tile troops bring their own city number, raised to at least 1, so 0 counts as 1; the
    /// player's march is looked up by city id.
    /// </summary>
    private int Order => wildTroop != null ? Math.Max(1, _Global.INT32(wildTroop.fromCitySequence)) : GameMain.Instance.getCityOrderWithCityId(fromCityId);
    private HashObject? Known => rmvo != null ? rmvo.c_marchInfo : wildTroop?.c_marchInfo;

    /// <summary>The page stands. What gatherers have found grows, so that is asked for each time.</summary>
    public void didShowed()
    {
        if (Known == null || rmvo is { Gathers: true, marchStatus: MarchStatus.DEFENDING }) Ask();
    }

    private void Ask()
    {
        var asked = marchId;
        RallyPoint.Instance.viewMarch(asked, reply =>
        {
            // If march 12 was asked for and the page now shows 15, the reply for 12 is dropped and
            // cannot overwrite the page.
            if (asked == marchId) updateData(reply);
        });
    }

    public void updateData(HashObject reply)
    {
        // A reply without a march changes nothing, neither the page nor the stored reply.
        if (reply["march"] is not { } march) return;
        rmvo?.c_marchInfo = reply;
        wildTroop?.c_marchInfo = reply;
        var (type, status) = (_Global.INT32(march["marchType"]), _Global.INT32(march["marchStatus"]));
        var knight = _Global.GetString(march["knightName"]);
        RallyMoveItem.Portrait(l_img, type, knight, Order);
        // The whole condition comes before the question mark: goods marches and marches without a
        // knight both show a dash.
        Say(l_name, "Common.General", type is MarchType.TRANSPORT or MarchType.REASSIGN || knight == "" ? "-" : General.Instance.getKnightShowName(knight, Order));
        Say(l_type, "Common.Type", RallyMoveItem.TypeOf(type));
        Say(l_status, "Common.Status", RallyMoveItem.StatusOf(type, status));
        Say(l_tileType, "Common.TileType", type == MarchType.COLLECT ? Datas.getArString("Newresource.tile_name_Nolevel") : type == MarchType.COLLECT_RESOURCE
            ? CollectionResourcesMgr.GetResourceName(_Global.INT32(march["resourceType"])) : March.getTileTypeString(_Global.INT32(march["toTileType"])));
        Say(l_owner, "Common.Owner", _Global.GetString(GameMain.Instance.getSeed().At("player", "name")));
        scroll_troop.SetData(Who(march));
        scroll_troop.ResetPos();
        Offer(type, status, march);
    }

    /// <summary>
    /// A label without a value is hidden, so no caption stands alone.
    /// </summary>
    private static void Say(Label label, string caption, string value)
    {
        label.txt = $"{Datas.getArString(caption)}: {value}";
        label.SetVisible(value != "");
    }

    /// <summary>All who take part in a march: the heroes first, then the troops.</summary>
    internal static List<object> Who(HashObject march)
    {
        var who = new List<object>();
        // Heroes are numbered from hero0 without gaps; the first missing number ends the loop.
        if (HeroManager.Instance.GetHeroEnable)
            for (var i = 0; march["hero" + i] is { } hero; i++) who.Add(_Global.GetString(hero));
        for (var kind = 0; kind < Kinds; kind++)
            if (_Global.INT64(march[$"unit{kind}Return"]) is > 0 and var count) who.Add(Barracks.Instance.creatTroopInfo(kind, count));
        // Holds two sorts of entries: heroes as strings, and troop records for kinds with a count
        // above 0.
        return who;
    }

    /// <summary>Brings the page up to date when there is news of the march.</summary>
    private void Follow()
    {
        // Only the player's own marches are followed. When the march is no longer found, the last
        // record stays on the page.
        if (rmvo == null || Own is not { } now || now == rmvo) return;
        // Replaced before asking, so that the reply is stored on the new record and the next frame
        // does not ask again.
        rmvo = now;
        Ask();
    }

    public override void Update()
    {
        base.Update();
        Follow();
        if (!l_time.visible) return;
        // The player's record gives the time left directly, while tile troops give the moment the
        // survey ends, from which the clock is subtracted; the subtraction belongs to the second
        // case only.
        var left = rmvo?.timeRemaining ?? (wildTroop?.surveyEndTime ?? 0) - GameMain.unixtime;
        if (left == shownTime) return;
        shownTime = left;
        l_time.txt = _Global.timeFormatStrPlus(left);
    }

    public void Clear() => scroll_troop.Clear();
}
