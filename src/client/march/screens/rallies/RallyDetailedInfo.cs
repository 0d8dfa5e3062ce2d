/*
 * Shows one rally with its target, time and partners, and lets the player join it. Init binds the
 * buttons once; they read Rally when pressed, so they act on the data last given to OnPush. A tap
 * on a partner flips isSelected, and ShowPartners then rebuilds the flat list of rows. jionRally
 * only checks the rally and hands a march to GameMain for the player to compose.
 */
using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

/// <summary>One rally: against whom, from where, and who is in it. The player can join.</summary>
public sealed class RallyDetailedInfo : ComposedUIObj, IEventHandler
{
    public Label backGround = null!, toUserPhoto = null!, toUserName = null!, toName = null!, fromName = null!, slot = null!, marchSize = null!, updateTime = null!;
    public Button btnBack = null!, toXYBtn = null!, fromXYBtn = null!, btnJion = null!;
    public ProgressBar timeProgressBar = null!;
    public ScrollList scrollView = null!;
    public RallyParnerInfoItem parnerInfoItem = null!;

    private long shown = -1;

    public RallyDetailedData? detailedData { get; private set; }
    /// <summary>
    /// Before the first OnPush this is an empty rally, made anew at each read, so it serves for
    /// reading only.
    /// </summary>
    private PBMsgRallySocket Rally => detailedData?.pBMsgRallySocket ?? new();

    public void Init(NavigatorController pages, Action<int, int> locate)
    {
        component = [backGround, btnBack, toUserPhoto, toUserName, toName, fromName, toXYBtn, fromXYBtn, timeProgressBar, updateTime, slot, marchSize, scrollView, btnJion];
        detailedData = null;
        timeProgressBar.Init();
        scrollView.Init(parnerInfoItem);
        scrollView.itemDelegate = this;
        btnJion.txt = Datas.getArString("WarHall.Jion");
        btnBack.OnClick = pages.pop;
        btnJion.OnClick = jionRally;
        toXYBtn.OnClick = () => locate(Rally.toX, Rally.toY);
        fromXYBtn.OnClick = () => locate(Rally.fromX, Rally.fromY);
    }

    /// <summary>Shows the rally. After news of the same one, players whose troops were open stay so.</summary>
    public void OnPush(RallyDetailedData detail)
    {
        // Before the first rally the left side is null, which equals no id, so isSame also proves
        // that detailedData isn't null below.
        var isSame = detailedData?.pBMsgRallySocket.rallyId == detail.pBMsgRallySocket.rallyId;
        // The open marks sit on the old partner objects, so they are carried over by user id
        // before detailedData is replaced.
        if (isSame)
            foreach (var (user, partner) in detailedData!.partnerInfos)
                if (partner.isSelected && detail.partnerInfos.TryGetValue(user, out var same)) same.isSelected = true;
        (detailedData, shown) = (detail, -1);
        RallyAttackItem.ShowFace(toUserPhoto, detail.toUserPhoto);
        // Else the player would march against his own face.
        if (detail.toUserName == "") toUserPhoto.mystyle.Normal.Background = TextureMgr.Instance.FindPicture("potrait_Bandit");
        // A target without a user name is called by the rally's own toName. Otherwise the alliance
        // goes in front if there is one: Wolves and Kai give (Wolves)Kai.
        toUserName.txt = detail.toUserName == "" ? Rally.toName : detail.toAllianceName == "" ? detail.toUserName : $"({detail.toAllianceName}){detail.toUserName}";
        (toName.txt, fromName.txt) = ($"Target: {Rally.toName}", $"Initator: {Rally.fromName}");
        (toXYBtn.txt, fromXYBtn.txt) = ($" ({Rally.toX},{Rally.toY})", $" ({Rally.fromX},{Rally.fromY})");
        slot.txt = $"Solt: {Rally.curSize}/{Rally.maxSize}";
        marchSize.txt = $"March size: {_Global.NumSimlify(Rally.curCount)}/{_Global.NumSimlify(Rally.maxCount)}";
        var me = GameMain.Instance.getUserId();
        // The player who called the rally is tested apart from the partners, so his button is grey
        // even if he isn't listed among them.
        if (me == Rally.fromUserId || detail.partnerInfos.ContainsKey(me)) btnJion.changeToGreyNew();
        else btnJion.changeToGreenNew();
        ShowPartners();
        // News of the same rally keeps the place to which the player has scrolled.
        if (!isSame) scrollView.ResetPos();
    }

    /// <summary>
    /// A closed partner gives one row. An open one with three kinds of troops gives four, his own
    /// first, and RallyParnerInfoItem tells them apart by Kind.
    /// </summary>
    private void ShowPartners() => scrollView.SetData((detailedData?.partnerInfos.Values.ToList() ?? []).SelectMany(partner => partner.isSelected
        ? partner.units.Select(unit => new RallyParnerInfoItem.Row(partner, unit.Key, unit.Value)).Prepend(new(partner)) : [new(partner)]).ToList());

    public void handleItemAction(string action, object? param)
    {
        // The row hands back the very partner object that detailedData holds, so the flip is seen
        // when the rows are rebuilt.
        if (param is not RallyPartnerInfo partner) return;
        partner.isSelected = !partner.isSelected;
        ShowPartners();
    }

    /// <summary>Composes a march to the player who has called the rally. Whether it still takes anybody is told before that.</summary>
    private void jionRally()
    {
        // The status is asked before the room, so a full rally that no longer waits gives err_264,
        // not err_262.
        if (Rally.rallyStatus != RallyController.Waiting) ErrorMgr.Instance.PushError("", Datas.getArString("Error.err_264"));
        else if (RallyController.RoomIn(Rally) == 0) ErrorMgr.Instance.PushError("", Datas.getArString("Error.err_262"));
        else GameMain.Instance.SetMarchData(new((Rally.fromX, Rally.fromY), MarchType.JION_RALLY_ATTACK) { RallyId = Rally.rallyId });
    }

    public override void Update()
    {
        base.Update();
        if (detailedData != null) RallyAttackItem.ShowTime(Rally, updateTime, timeProgressBar, ref shown);
    }

    public void Clear() => scrollView.Clear();
}
