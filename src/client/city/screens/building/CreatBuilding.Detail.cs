/*
 * Shows one chosen building and turns a tap into the order to build it. gotoStandardBuilding puts
 * the page on the navigator, fetches the building's data anew and fills the panel; ShowWays then
 * picks buttons, prices and texts by whether builders are busy, requirements are met and gems may
 * be spent. Taps run through btnHandler and Begin, which order the work and close the screen.
 * InitDetail has to run first, since it fills the container that is pushed.
 */
namespace Highmarch.Client;

// The page of the building that was chosen from the list.
public sealed partial class CreatBuilding
{
    private const int BTN_BUILD_X1 = 140, BTN_BUILD_X2 = 420;
    private const string Free = "0xFFFFFFFF", Blocked = "0xFFFF9C86";

    public SubContainer con2 = null!;
    public Label st2_l_bg1 = null!, st2_l_bg2 = null!, st2_l_img = null!, st2_l_description = null!, st2_l_level = null!, st2_l_level_des = null!;
    public Label st2_l_time = null!, st2_l_price = null!, st2_l_error = null!, sc_l_instanttip = null!, st2_l_emblem = null!;
    public Button st2_btn_buildnow = null!, st2_btn_build = null!;
    public RequireContent st2_requirecon = null!;
    public SaleComponent sc_l_saleComp = null!;

    /// <summary>
    /// Null until a building is chosen, then replaced by a fresh copy at each showing; the title
    /// and the countdown in DrawItem read it too.
    /// </summary>
    private Building.BuildingInfo? buildingInfo;
    private readonly Countdown countdown = new();
    private string freeIn = "";
    private bool isStatus_time;

    private void InitDetail()
    {
        // Emptied first, so that another Init does not add the same parts twice.
        con2.ClearChild();
        foreach (var part in (UIObject[])[
            st2_l_bg1, st2_l_bg2, st2_l_emblem, st2_l_img, st2_l_description, st2_l_level, st2_l_level_des, st2_l_error, st2_l_time,
            st2_btn_build, st2_btn_buildnow, st2_requirecon, st2_l_price, sc_l_instanttip, sc_l_saleComp])
            con2.addChild(part);
        con2.uiName = "CON2";
        con2.Init();
        st2_l_img.useTile = true;
        (st2_btn_build.clickParam, st2_btn_buildnow.clickParam) = ("build", "buildnow");
        st2_btn_build.OnClickWithParam = st2_btn_buildnow.OnClickWithParam = btnHandler;
        st2_btn_build.txt = Text("ManualBuild");
        st2_btn_buildnow.txt = Text("InstantBuild");
    }

    /// <summary>Shows a building; none shows the last one as it is now.</summary>
    public void gotoStandardBuilding(Building.BuildingInfo? info)
    {
        // A refresh comes here with the page already open; pushing it again would take two steps
        // back to reach the list.
        if (!ShowsDetail)
        {
            nc.push(con2);
            menuHead?.leftHandler = menuLeft;
        }
        if (info != null) buildingInfo = info;
        if (Refreshed() is not { } shown) return;
        buildingInfo = shown;
        ShowPlace(shown.typeId);
        st2_l_img.tile = TextureMgr.Instance.BuildingSpt.GetTile(shown.buildingTexturePath);
        st2_l_description.txt = shown.description;
        st2_l_level.txt = _Global.Level(1);
        st2_l_level_des.txt = shown.curLevel_description;
        // Has to come before ShowWays, which reads req_ok from this panel.
        st2_requirecon.showRequire([.. shown.requirements], IsFollowing);
        ShowWays(shown);
        JustShown();
        // While a job runs, Take is not even called, so a building that waits for the builders
        // keeps its claim until a later showing finds them free.
        if (RunningBuild.Job != null || !waiting.Take(shown)) return;
        Building.Instance.buildAction(shown.typeId, shown.curLevel, shown.slotId);
        close();
    }

    /// <summary>The builders and the stores may have changed since the list was made.</summary>
    private Building.BuildingInfo? Refreshed()
    {
        if (buildingInfo is not { } old) return null;
        // Asked for by type with -1 as slot, so the real slot and the row's callback are carried
        // over from the old record; the build orders need that slot.
        var fresh = Building.Instance.buildingInfo(-1, old.typeId);
        (fresh.slotId, fresh.callBack) = (old.slotId, old.callBack);
        return fresh;
    }

    /// <summary>The stores change, and what made the builders faster may end: other ways are open then, at other prices.</summary>
    protected override object?[] Now => ShowsDetail && Refreshed() is { } now ? [RunningBuild.Job, now.buildtime, .. now.requirements, InstantOffer.Of(now)] : [];

    protected override void ShowNow()
    {
        // Null keeps the chosen building. Without the check, a change of the stores would open the
        // page over the list.
        if (ShowsDetail) gotoStandardBuilding(null);
    }

    /// <summary>Two buttons, or one and the reason why it does not help now.</summary>
    private void ShowWays(Building.BuildingInfo info)
    {
        var busy = RunningBuild.Job != null;
        var offered = MayBuy && (st2_requirecon.req_ok || InstantOffer.Fills(info));
        // With only resources missing and gems allowed, offered and instead are both true: the
        // instant button stands alone, without the normal one and its time.
        var instead = offered && !st2_requirecon.req_ok;      // gems stand for what is missing
        // DrawItem counts down the other job's time on the time label while this is set.
        isStatus_time = offered && busy && !instead;
        freeIn = Text("AvailableTime");
        countdown.Forget();

        // Set before the offer is shown, because Show reads the button's visibility to decide
        // about price and sale.
        st2_btn_buildnow.SetVisible(offered);
        InstantOffer.Of(info).Show(st2_btn_buildnow, (info.typeId, info.slotId, instead), st2_l_price, sc_l_saleComp);
        sc_l_saleComp.rect.X = st2_btn_buildnow.rect.X + 2;
        st2_btn_buildnow.txt = Text(instead ? "InstantUpgrade" : "InstantBuild");
        sc_l_instanttip.SetVisible(instead);
        sc_l_instanttip.txt = Text("InstantDesc");

        st2_btn_build.SetVisible(!instead);
        st2_btn_build.OnClick = busy && st2_requirecon.req_ok ? () => waiting.Ask(buildingInfo) : null;
        st2_btn_build.EnableBlueButton(st2_requirecon.req_ok && (!busy || RunningBuild.MayBeBought));
        // Stands at 420 just when the error label shows: neither offered nor free to build. Busy
        // builders without an instant offer give 420; met requirements and idle builders give 140.
        st2_btn_build.rect.X = st2_l_time.rect.X = offered || !busy && st2_requirecon.req_ok ? BTN_BUILD_X1 : BTN_BUILD_X2;

        var free = st2_requirecon.req_ok && !busy;
        st2_l_time.SetVisible(!instead);
        st2_l_time.mystyle.Normal.TextColor = _Global.ARGB(free ? Free : Blocked);
        st2_l_time.txt = free ? Text("BuildTime") + _Global.timeFormatStr(info.buildtime)
            : isStatus_time && info.otherQueueStatus is { } other ? Text("AvaiableTime") + _Global.timeFormatStrPlus(other.timeRemaining)
            : _Global.timeFormatStrPlus(info.buildtime);

        st2_l_error.SetVisible(!offered && !free);
        st2_l_emblem.SetVisible(!instead && !st2_l_error.visible);
        // Unmet requirements are named first, even if the builders are busy as well.
        st2_l_error.txt = Text(st2_requirecon.req_ok ? "BuildOneAtTime" : "ReqNotMet");
    }

    private void btnHandler(object? param)
    {
        switch (param as string)
        {
            case "back": nc.pop(); break;
            case "build" when buildingInfo is { } info:
                Begin(info, () => Building.Instance.buildAction(info.typeId, info.curLevel, info.slotId));
                break;
            case "buildnow" when buildingInfo is { } info && Payment.IsMeant:
                // Worked out when the order goes out; 0 unless resources alone are missing.
                Begin(info, () => Building.Instance.instantBuild(info.typeId, info.curLevel, info.slotId, InstantOffer.ResourceGems(info)));
                break;
        }
    }

    /// <summary>
    /// The order keeps the record from the moment of the tap, even if a refresh replaces
    /// buildingInfo before the warning is answered.
    /// </summary>
    private void Begin(Building.BuildingInfo info, Action build) => StandardBuildingContent.WarnOfWhatEnds(info, () =>
    {
        build();
        close();
    });

    /// <summary>The running work was paid for: when it was from here, the chosen building begins as soon as the builders are free.</summary>
    public void setWaitingFlagTrue() => waiting.Paid();

    private static string Text(string key) => Datas.getArString("ModalBuild." + key);
}
