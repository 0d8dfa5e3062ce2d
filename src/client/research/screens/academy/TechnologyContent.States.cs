/*
 * Decides which of four panels a line shows, and what the gem button costs. updateData is the way
 * in: it keeps the line, has Academy refresh it, fills the labels and calls ShowWays, which leaves
 * the chosen panel in cur_statuc_con for Draw. ShowNow repeats this for the last line, so each
 * step must bear being run again on the same row. Now gathers the values on which the choice and
 * the price rest.
 */
namespace Highmarch.Client;

// Which ways to the next level are open, by the state of line, city and stores.
public sealed partial class TechnologyContent
{
    private const int ResearchX = 115;
    private const string White = "0xFFFFFFFF", Blocked = "0xFFFF9C86";

    private enum Status { Running = 2, NotMet = 3, OneAtATime = 4, OtherCity = 5 }

    /// <summary>Shows a line; none shows the last one as it is now.</summary>
    public void updateData(object? param)
    {
        if (param != null && param is not TechVO) return;
        // After Clear there is no requirecon, so a late call ends here and touches nothing.
        if ((param as TechVO ?? tvo) is not { } row || requirecon == null) return;
        // Only another row object ends the waiting; a refresh with null keeps the same row, and
        // with it a study that waits for the city.
        if (row != tvo) Leave();
        tvo = row;
        // Has to precede the labels and ShowWays, which read the requirements and the time of the
        // row.
        Academy.updateTVO(row, false);
        requirecon.showRequire(row.requirements, IsFollowing);
        requirecon.SetVisible(!StudyLine.IsAtTop(row));
        l_title.txt = StudyLine.Title(row);
        l_description.txt = row.description;
        l_icon.tile = TextureMgr.Instance.IconSpt.GetTile(row.texturePath);
        l_cm_time.txt = Datas.getArString("Common.Time") + ": " + _Global.timeFormatStr(row.need_time);
        countdown.Forget();
        ShowWays(row);
        // The order matters: the waiting line is taken only when the city studies nothing, and it
        // begins only if it still may. A line at level 3 then asks for level 4.
        if (Running == null && waiting.Take(row.tid) && MayBegin(row)) Academy.upgrade(row.tid, row.level + 1);
    }

    private static bool MayBegin(TechVO row) => row.req_ok && !StudyLine.IsAtTop(row) && !Academy.otherCityIsResearching(row.tid);

    private static bool MayBuy => Player.Instance.CanBuyInstantBuildOrResearch;

    private void ShowWays(TechVO row)
    {
        var running = Running;
        // Draw picks its countdown by queueStatus, so one left from an ended study would keep that
        // countdown in use.
        row.queueStatus = null;
        if (Academy.otherCityIsResearching(row.tid)) setStatusConData(Status.OtherCity);
        else if (running?.id == row.tid)
        {
            row.queueStatus = running;
            setStatusConData(Status.Running);
        }
        else if (StudyLine.IsAtTop(row)) setStatusConData(Status.NotMet);
        else if (row.req_ok) OfferStudy(row, running != null);
        else if (running == null && MayBuy && Utility.Instance.checkInstantRequire(row.requirements)) OfferWithResources(row);
        else setStatusConData(Status.NotMet);
    }

    /// <summary>While another line is studied here, that one can be paid off first; this one follows by itself.</summary>
    private void OfferStudy(TechVO row, bool busy)
    {
        btn_research.EnableBlueButton(!busy || RunningBuild.MayBeBought);
        // One button serves two actions; buttonHandler tells them apart by this parameter alone.
        btn_research.clickParam = busy ? ACTION_RESEARCH_PREVIOUS : ACTION_RESEARCH;
        btn_research.rect.X = ResearchX;
        l_cm_time.rect.X = ResearchX + 4;
        l_cm_time.mystyle.Normal.TextColor = _Global.ARGB(busy ? Blocked : White);
        ShowPrice(row, !busy && MayBuy, "OpenAcademy.InstantResearch");
        cur_statuc_con = status_con1;
    }

    private void OfferWithResources(TechVO row)
    {
        ShowPrice(row, true, "ModalBuild.InstantUpgrade");
        l_instanttip.txt = Datas.getArString("ModalBuild.InstantDesc");
        cur_statuc_con = status_con4;
    }

    private void ShowPrice(TechVO row, bool shown, string text)
    {
        // Button, price and sale label belong to both status_con1 and status_con4, so text and
        // visibility are set anew each time, and the two labels follow the button's place.
        btn_instantResearch.SetVisible(shown);
        btn_instantResearch.changeToGreenNew();
        btn_instantResearch.txt = Datas.getArString(text);
        l_price.rect.X = btn_instantResearch.rect.X;
        sc_l_saleComp.rect.X = btn_instantResearch.rect.X + 2;
        OfferOf(row).Show(btn_instantResearch, (row.tid, row.level, row.req_ok), l_price, sc_l_saleComp);
    }

    private static InstantOffer OfferOf(TechVO row)
    {
        // The first sum rounds the resources up to whole gems: 40 for the time and 2.3 for
        // resources make 43. InstantPrice gets the unrounded share.
        var (time, resources) = (Academy.getInstantResearchGold(row.tid, row.level), ResourceGems(row));
        return new(time + (long)MathF.Ceiling(resources), Studies.InstantPrice(time, resources), InstantOffer.Studies);
    }

    /// <summary>The stores change, and what made the scholars faster may end: other ways are open then, at other prices.</summary>
    protected override object?[] Now
    {
        get
        {
            // At the top there is neither price nor requirement left to watch, only the city's
            // study.
            if (tvo is not { } row || StudyLine.IsAtTop(row)) return [Running];
            // Refreshed first, so that the requirements and the offer below are those of this
            // moment.
            Academy.updateTVO(row, false);
            return [Running, .. row.requirements, OfferOf(row)];
        }
    }

    protected override void ShowNow() => updateData(null);

    /// <summary>The gems for the resources, when these are what is missing.</summary>
    private static float ResourceGems(TechVO row) => Utility.Instance.checkInstantRequire(row.requirements)
        ? Utility.Instance.calResouceToGems("t", row.requirements, row.level, row.tid)
        : 0;

    private void setStatusConData(Status status)
    {
        // Only the running study has a panel of its own here; the refusals share status_con3 and
        // differ in text. NotMet also serves a line at its top, for which the text is chosen by
        // the level.
        cur_statuc_con = status == Status.Running ? status_con2 : status_con3;
        var label = status == Status.Running ? l_up_status : l_notmet;
        label.txt = Datas.getArString(status switch
        {
            Status.Running => "OpenAcademy.CurrentlyResearching",
            Status.OneAtATime => "OpenAcademy.ReseachAtOneTime",
            Status.OtherCity => "OpenAcademy.ReseachAtOtherCity",
            _ => StudyLine.IsAtTop(tvo!) ? "BuildingModal.TopLevel" : "OpenAcademy.ReqNotMet",
        });
    }
}
