/*
 * Decides which buttons, times and messages the sheet of a technology shows. SetData starts from
 * allHide, fills in the technology and its requirements, and leaves the choice to ShowWays, or to
 * Say when it is locked or at its top level. Now and ShowNow serve the refresh while the sheet is
 * open: one gathers the values that the choice rests on, the other runs SetData with the current
 * technology.
 */
namespace Highmarch.Client;

// Which ways to the next level are open.
public sealed partial class TechnologyUpgrate
{
    /// <summary>
    /// The message normally stands at 604; at the top level it moves up to 195, into the room left
    /// by the requirements, which are not drawn then.
    /// </summary>
    private const int StatusY = 604, TopStatusY = 195;

    /// <summary>
    /// Built once, at first use, so the fields must be set by then. allHide hides these parts and
    /// DrawItem draws them in this order; a new part that belongs to a way must be added here.
    /// </summary>
    private UIObject[] Ways => field ??= [btnResearch, btnInstant, btnSpeedUp, btnCancel, cmTime, timeIcon, oldTime, time, upTime, price, notMet];

    /// <summary>Hides all ways to the next level, and puts the rest back as it was made.</summary>
    public void allHide()
    {
        // ShowWays and SetData move, recolour and relabel parts for single cases, so whatever they
        // change must be put back here or it would carry over to the next technology.
        foreach (var part in Ways) part.SetVisible(false);
        notMet.rect.Y = StatusY;
        notMet.Background = null;
        notMet.SetNormalTxtColor(FontColor.New_Tech_Red);
        btnCancel.txt = Datas.getArString("Common.Cancel");
        btnSpeedUp.txt = Datas.getArString("Common.Speedup");
        btnResearch.txt = Datas.getArString("Common.Research");
        btnInstant.txt = Datas.getArString("OpenAcademy.InstantResearch");
        btnInstant.changeToGreenNew();
        (btnInstant.rect.X, price.rect.X, btnResearch.rect.X) = (315, 298, 59);
        btnResearch.clickParam = ACTION_RESEARCH;
        btnResearch.changeToBlueNew();
        countdown.Forget();
    }

    /// <summary>Shows a technology as it is now; none shows an empty sheet.</summary>
    public void SetData(TechnologyInfo? skill)
    {
        allHide();
        // Set before the return, so that null also clears the technology shown before and DrawItem
        // draws nothing.
        tech = skill;
        if (skill == null || requireContent == null) return;
        titleLabel.txt = skill.name;
        description.txt = skill.dicscribe;
        skillLevel.txt = "Lv";
        progressBar.SetValue(skill.curLevel, skill.maxLevel);
        skillIcon.tile = TextureMgr.Instance.GetTechSkillSpt.GetTile(skill.icon);
        SetMightValue(skill);
        if (skill.curLevel >= skill.maxLevel)
        {
            Say("BuildingModal.TopLevel");
            notMet.rect.Y = TopStatusY;
            notMet.SetNormalTxtColor(FontColor.New_PageTab_Yellow);
            notMet.setBackground("popup_scroll_background", TextureType.DECORATION);
            return;
        }
        // showRequire must run before req_ok is read, here for the ways and below for the waiting
        // start.
        requireContent.showRequire(Needs(skill), IsFollowing);
        requireContent.resetPos(false);
        if (skill.isUnlock) ShowWays(skill, requireContent.req_ok, Lab.isTechnologyQueueFull);
        else Say("TechModal.Unlock");
        // Starts the technology that waited for the paid end of another. The queue is tested
        // first, so the wish is not taken while there is no room. For 1020 at level 4 this asks
        // for level 5, provided that it is unlocked and its requirements are met.
        if (!Lab.isTechnologyQueueFull && waiting.Take(skill.skillID) && skill.isUnlock && requireContent.req_ok) Lab.upgradeTechnology(skill.skillID, skill.curLevel + 1);
    }

    /// <summary>
    /// A locked technology lists what its first level takes, followed by the technologies that
    /// unlock it; an unlocked one lists its own requirements.
    /// </summary>
    private static Requirement[] Needs(TechnologyInfo skill) => skill.isUnlock ? [.. skill.requirements] : [.. Lab.GetUpdateReqs(skill.skillID, 1), .. skill.unlockSkill];

    /// <summary>The stores change, and what made it faster or cheaper may end: other ways are open then, at other prices.</summary>
    protected override object?[] Now
    {
        get
        {
            // Without a technology, or at the top level, there is no way that could change, so the
            // list is empty.
            if (tech is not { } shown || shown.curLevel >= shown.maxLevel) return [];
            Lab.InitTechnologyList();
            return Lab.GetTechnologySkillById(shown.skillID) is { } now ? [Lab.getFirstQueue(), now.time, .. Needs(now), PriceOf(now)] : [];
        }
    }

    protected override void ShowNow()
    {
        if (tech is { } shown && Lab.GetTechnologySkillById(shown.skillID) is { } now) SetData(now);
    }

    /// <summary>
    /// The order of the cases matters. The technology's own job comes first, since it also occupies
    /// the queue; then work on another one, which can be finished for gems; then a free start, at
    /// once or over time. If requirements are unmet and the queue has room, the instant way remains
    /// when gems can cover the resources. Otherwise the message says that they are not met.
    /// </summary>
    private void ShowWays(TechnologyInfo skill, bool met, bool busy)
    {
        ShowTime(60, FontColor.New_Payment_Grey, Datas.getArString("Common.Time") + ": " + _Global.timeFormatStr(skill.time));
        if (Lab.getTechnologyQueueById(skill.skillID) != null)
            Show(btnSpeedUp, upTime);
        else if (met && busy)
        {
            btnResearch.clickParam = ACTION_RESEARCH_PREVIOUS;
            btnResearch.rect.X = 187;
            btnResearch.EnableBlueButton(RunningBuild.MayBeBought);
            // The text stays empty here because DrawItem writes the other job's countdown into it.
            ShowTime(184, FontColor.New_Tech_Red, "");
            Show(btnResearch, cmTime);
        }
        else if (met)
        {
            Show(btnResearch);
            ShowPrice(skill);
            // Equal times mean that nothing is saved, so one time is enough; otherwise the old and
            // the new one stand side by side.
            if (skill.time == skill.oldTime) Show(cmTime);
            else ShowSavedTime(skill);
        }
        else if (!busy && ResourceGems(skill) > 0 && Player.Instance.CanBuyInstantBuildOrResearch)
        {
            btnInstant.txt = Datas.getArString("ModalBuild.InstantUpgrade");
            (btnInstant.rect.X, price.rect.X) = (187, 167);
            ShowPrice(skill);
        }
        else Say("OpenAcademy.ReqNotMet");
    }

    private void ShowPrice(TechnologyInfo skill)
    {
        var gems = PriceOf(skill);
        price.txt = _Global.NumFormat(gems);
        btnInstant.IsAbout((skill.skillID, skill.curLevel, ResourceGems(skill) > 0), gems);
        Show(btnInstant, price);
    }

    /// <summary>
    /// Joins the gems for the time with those for missing resources, which are 0 when ResourceGems
    /// finds nothing to buy. The price label and Now both use it, so they agree.
    /// </summary>
    private static int PriceOf(TechnologyInfo skill) => Studies.InstantPrice(Lab.getInstantTechnologyGems(skill.time), ResourceGems(skill));

    private void ShowSavedTime(TechnologyInfo skill)
    {
        timeIcon.txt = Datas.getArString("Common.Time") + ":";
        oldTime.txt = _Global.timeFormatStr(skill.oldTime);
        time.txt = _Global.timeFormatStr(skill.time);
        Show(timeIcon, oldTime, time);
    }

    /// <summary>
    /// Sets place, colour and text but does not make the label visible; that is left to Show.
    /// </summary>
    private void ShowTime(float x, FontColor color, string text)
    {
        cmTime.rect.X = x;
        cmTime.SetNormalTxtColor(color);
        cmTime.txt = text;
    }

    private void Say(string key)
    {
        notMet.txt = Datas.getArString(key);
        Show(notMet);
    }

    /// <summary>
    /// Turns parts on and none off, so it relies on allHide having run before.
    /// </summary>
    private static void Show(params ReadOnlySpan<UIObject> parts)
    {
        foreach (var part in parts) part.SetVisible(true);
    }

    /// <summary>The gems for the resources, when these are what is missing.</summary>
    private static float ResourceGems(TechnologyInfo skill) => Utility.Instance.checkInstantRequire(skill.requirements)
        ? Lab.techCostResToGems(skill.requirements, skill.curLevel + 1, skill.skillID)
        : 0;
}
