/*
 * Decides what the buttons, time and messages of a building offer. UpdateData calls showContent,
 * which first resets every part and then lets ShowWork or ShowWays change what its state needs;
 * removal, prestige and the closing checks follow and may override that. Clicks end in
 * callStausAction, which gets the action's name from the button. Now lists the facts the display
 * depends on, and ShowNow runs UpdateData again while the level is still the same.
 */
namespace Highmarch.Client;

// Which ways to the next level are open, by the state of building, builders and stores.
public sealed partial class StandardBuildingContent
{
    /// <summary>
    /// Buttons carry these as clickParam, and callStausAction switches on them; a text that is none
    /// of them does nothing.
    /// </summary>
    public const string ACTION_CANCEL = "cancel", ACTION_INSTANTBUILD = "instand_build", ACTION_UPGRADE = "upgrade", ACTION_SPEEDUP = "speed_up",
        ACTION_BUILD = "build", ACTION_PRESTIGE = "prestige";

    private const int BTN_BUILD_X1 = 140, BTN_BUILD_X2 = 420, CastleListY = 422, ListY = 360, TopLevelButtonsY = 250;
    private const string White = "0xFFFFFFFF", Blocked = "0xFFFF9C86";

    private void showContent()
    {
        if (buildingInfo is not { } info || requirecon == null) return;
        requirecon.rect.Y = info.slotId == 0 ? CastleListY : ListY;
        Describe(info);
        // UpdateData has just set req_ok to the requirements alone. That answer is kept in met,
        // because ShowWays must tell missing requirements from busy builders, while req_ok is
        // narrowed to whether work can begin now.
        var met = req_ok;
        req_ok = met && info is { isOtherUpgrade: false, isTopLevel: false };
        Reset(req_ok);
        if (info.queueStatus != null) ShowWork(info);
        else if (!info.isTopLevel) ShowWays(info, met, RunningBuild.Job != null, Player.Instance.CanBuyInstantBuildOrResearch);
        ShowRemoval(info);
        // The waiting upgrade is only taken once the builders are free; while a job runs, Take is
        // not even called.
        if (RunningBuild.Job == null && waiting.Take(info)) callStausAction(ACTION_UPGRADE);
        // Must follow ShowWays, whose buttons, price and messages a prestige replaces.
        SetPrestigeRelativeComponent(info);
        // The checks below would grey the cancel and speed-up buttons of running work.
        if (info.queueStatus != null) return;
        CheckPrestigeOnOff(info);
        CheckCitySwitch(info);
    }

    private void Describe(Building.BuildingInfo info)
    {
        Set("l_description", info.description);
        Set("l_content1", info.curLevel_description);
        Set("l_content2", info.nextLevel_description);
        if (content.getChildByID("img_building") is not Label picture) return;
        picture.useTile = true;
        // Every city has its colour, and its castle wears it.
        var order = info.typeId == Constant.Building.PALACE ? GameMain.Instance.getCityOrderWithCityId(info.cityId) : 1;
        // The castle of the third city uses the path with "_3" added; the first city's castle and
        // all other buildings use the plain path.
        picture.tile = TextureMgr.Instance.BuildingSpt.GetTile(order > 1 ? $"{info.buildingTexturePath}_{order}" : info.buildingTexturePath);
    }

    /// <summary>
    /// A layout without this part is simply passed over.
    /// </summary>
    private void Set(string part, string text) => (content.getChildByID(part) as Label)?.txt = text;

    private void Reset(bool shown)
    {
        btn_ac1.changeToBlueNew();
        btn_ac2.changeToGreenNew();
        // OfferToEndTheOther sets its own OnClick, which must not survive into another state.
        btn_ac1.OnClick = btn_ac2.OnClick = null;
        btn_ac1.OnClickWithParam = btn_ac2.OnClickWithParam = callStausAction;
        foreach (var part in (UIObject[])[btn_ac1, btn_ac2, l_time, l_status, sc_l_price]) part.SetVisible(shown);
        foreach (var part in (UIObject[])[sc_l_err, sc_l_instanttip, sc_l_saleComp]) part.SetVisible(false);
        btn_ac1.rect.X = BTN_BUILD_X1;
        sc_l_price.rect.X = btn_ac2.rect.X;
        sc_l_saleComp.rect.X = btn_ac2.rect.X + 2;
        SetTimeColor(White);
        isStatus_time = false;
        l_status.txt = "";
        countdown.Forget();
        // The strip goes only when a building at its top level is idle; one that is being removed
        // still needs it.
        statuscon.SetVisible(buildingInfo is not { isTopLevel: true, queueStatus: null });
    }

    /// <summary>Shows how far the builders are who work on this building.</summary>
    private void ShowWork(Building.BuildingInfo info)
    {
        l_status.txt = Text(info.isDestorying ? "ST_Destorying" : "ST_Upgrading");
        l_status.rect.X = btn_ac1.rect.X;
        l_time.rect.X = btn_ac2.rect.X;
        // Offer also shows the button again, which Reset may have hidden.
        Offer(btn_ac1, Datas.getArString("Common.Cancel"), ACTION_CANCEL);
        Offer(btn_ac2, Datas.getArString("Common.Speedup"), ACTION_SPEEDUP);
        btn_ac1.IsAbout(ACTION_CANCEL);
        btn_ac2.IsAbout(ACTION_SPEEDUP);
        l_status.SetVisible(true);
        l_time.SetVisible(true);
        sc_l_price.SetVisible(false);
    }

    private void ShowWays(Building.BuildingInfo info, bool met, bool busy, bool mayBuy)
    {
        // Four cases follow. Requirements met and builders free: plain upgrade. Not met, but gems
        // can fill the gap: instant upgrade only. Met, builders busy, instant building allowed:
        // end the other work, or build at once. Otherwise the time appears in the blocked colour
        // with the reason.
        var buysAll = !met && mayBuy && InstantOffer.Fills(info);
        if (met && !busy)
        {
            Offer(btn_ac1, Text("ManualUpgrade"), ACTION_UPGRADE);
            btn_ac1.IsAbout(ACTION_UPGRADE);
            ShowTime(btn_ac1.rect.X - 4, Text("BuildTime") + _Global.timeFormatStrPlus(info.buildtime), White);
        }
        else if (buysAll)
        {
            btn_ac1.SetVisible(false);
            l_time.SetVisible(false);
            l_status.SetVisible(false);
            sc_l_instanttip.txt = Text("InstantDesc");
            sc_l_instanttip.SetVisible(true);
        }
        else if (met && mayBuy)
        {
            OfferToEndTheOther(BTN_BUILD_X1);
            l_time.SetVisible(false);
            l_status.rect.X = btn_ac1.rect.X;
            l_status.SetVisible(true);
            // Lets Draw count down in l_status until the other construction ends.
            isStatus_time = true;
        }
        else
        {
            if (met) OfferToEndTheOther(BTN_BUILD_X2);
            else Refuse();
            ShowTime(BTN_BUILD_X2, _Global.timeFormatStrPlus(info.buildtime), Blocked);
            l_status.SetVisible(false);
            sc_l_err.txt = Text(met ? "BuildOneAtTime" : "ReqNotMet");
            sc_l_err.SetVisible(true);
        }
        Offer(btn_ac2, Text(buysAll ? "InstantUpgrade" : "InstantBuild"), ACTION_INSTANTBUILD);
        // Has to come after Offer, which shows the button in any case. It stays when gems fill the
        // gap, or when requirements are met and instant building is allowed.
        btn_ac2.SetVisible(buysAll || met && mayBuy);
        InstantOffer.Of(info).Show(btn_ac2, (info.slotId, info.curLevel, buysAll), sc_l_price, sc_l_saleComp);
    }

    /// <summary>The building as it is now. Another level is shown by the screen, whose head tells of it, too.</summary>
    private Building.BuildingInfo? Fresh =>
        buildingInfo is { slotId: >= 0 } old && Building.Instance.buildingInfo(old.slotId, old.typeId) is var now && now.curLevel == old.curLevel ? now : null;

    /// <summary>The stores change, and what made the builders faster may end: other ways are open then, at other prices.</summary>
    protected override object?[] Now => Fresh is { } now ? [RunningBuild.Job, now.buildtime, .. now.requirements, InstantOffer.Of(now)] : [];

    protected override void ShowNow()
    {
        // Fresh is null once the level has changed, and then nothing happens here.
        if (Fresh is { } now) UpdateData(now);
    }

    private static void Offer(Button button, string text, string action)
    {
        (button.txt, button.clickParam) = (text, action);
        button.SetVisible(true);
    }

    /// <summary>Offers to pay off the construction on another slot; this one then follows by itself.</summary>
    private void OfferToEndTheOther(int x)
    {
        // The empty action matches no case in callStausAction, so only the OnClick below has an
        // effect.
        Offer(btn_ac1, Text("ManualUpgrade"), "");
        btn_ac1.rect.X = x;
        btn_ac1.OnClick = () => waiting.Ask(buildingInfo);
        // The button is still shown when the server does not allow the purchase, but not enabled.
        btn_ac1.EnableBlueButton(RunningBuild.MayBeBought);
    }

    private void Refuse()
    {
        Offer(btn_ac1, Text("ManualUpgrade"), "");
        btn_ac1.rect.X = BTN_BUILD_X2;
        btn_ac1.changeToGreyNew();
    }

    private void ShowTime(float x, string text, string color)
    {
        // Shows the label as well, so a caller that wants it hidden must do that afterwards.
        l_time.rect.X = x;
        l_time.txt = text;
        l_time.SetVisible(true);
        SetTimeColor(color);
    }

    private void SetTimeColor(string color) => l_time.mystyle.Normal.TextColor = _Global.ARGB(color);

    private void ShowRemoval(Building.BuildingInfo info)
    {
        // Removal is offered only while no builders are at work, here or elsewhere.
        var shown = !hidesRemoval && info is { canbeDestoryed: true, isOtherUpgrade: false, queueStatus: null };
        con_btn_destroy.SetVisible(shown);
        con_btn_desconstruct.SetVisible(shown && info.curLevel > 1);
        // Depends on the visibility set just above. Beside the second button this one keeps its
        // place from Init; alone it is centred, so a width of 200 in 640 gives X 220.
        con_btn_destroy.rect.X = con_btn_desconstruct.visible ? salvageX : (rect.Width - con_btn_destroy.rect.Width) / 2;
        // At the top level the requirement list is hidden, so a fixed height is used; otherwise
        // the buttons sit 20 below the list, whose Y showContent has already set.
        con_btn_destroy.rect.Y = con_btn_desconstruct.rect.Y = info.isTopLevel ? TopLevelButtonsY : requirecon!.rect.Bottom + 20;
    }
}
