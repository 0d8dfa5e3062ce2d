/*
 * Answers clicks on the map and on the slots, and turns notifications into steps of the
 * exploration. A click on a place ends in a message, a pop-up, the Flag step or a request to
 * HeroManager. A found item arrives through handleNotification, and Win records its slot, changes
 * the step and hands the item to the player. The chosen place and the opened slot are kept in
 * properties that the steps can read.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

// What the player looks for, and what the realm lets his hero find.
public sealed partial class HeroExplore
{
    private void Explore(int place)
    {
        if (Status != HeroExploreStatusType.Normal) return;
        CurrentExploreIndex = place;
        // The order counts: without a hero no request is made, and a finished search is reported
        // before a lack of strength. With at least 1 strength the request goes out with 0 for the
        // cost item and 0 gems, so this try costs neither.
        if (HeroInfo == null) ChangeStatus(HeroExploreStatusType.Flag);
        else if (HeroManager.Instance.HasFoundAll) MenuMgr.Instance.PushMessage(T("HeroHouse.ExploreDone"));
        else if (HeroManager.Instance.GetCurrentExploreStrength() < 1) MenuMgr.Instance.PushMenu("HeroExploreBuy", HeroInfo, "trans_zoomComp");
        else HeroManager.Instance.RequestProcessHeroExplore(HeroInfo.Id, HeroManager.Instance.GetCurrentExploreId(), 0, 0);
    }

    /// <summary>Tells what a thing is for; a second click ends that.</summary>
    private void Describe(int slot)
    {
        if (Status is not (HeroExploreStatusType.Normal or HeroExploreStatusType.Flag)) return;
        // With slot 2 showing, a click on slot 4 fades light 2 out, changes the text and fades
        // light 4 in. A second click on slot 2 sets the index to -1 and fades light and text out.
        var before = currentShowDescriptionIndex;
        if (before >= 0) FadeTo(control.itemLight[before], 0);
        if (before == slot)
        {
            currentShowDescriptionIndex = -1;
            FadeTo(control.itemDescription, 0);
            return;
        }
        currentShowDescriptionIndex = slot;
        control.itemDescription.txt = HeroManager.Instance.GetHeroExploreItem(slot)?.Description ?? "<NULL>";
        FadeTo(control.itemDescription, 1);
        FadeTo(control.itemLight[slot], 1);
    }

    /// <summary>
    /// Starts from the alpha the part has now, so a click in the middle of a fade causes no jump.
    /// </summary>
    private void FadeTo(UIObject part, float alpha) => Animation.AddAlphaAnimation(part, Quick, null, null, part.alpha, alpha);

    public override void handleNotification(string? type, object? body)
    {
        switch (type)
        {
            case Constant.Hero.HeroExploreSceneLoaded:
                canBeBottom = true;
                // The default is 0, so a player with nothing stored is taught first; another value
                // leads straight to Ready.
                ChangeStatus(Stage.Current.Services.Settings.Get(Constant.Hero.HeroExploreOpenedFlag, 0) != 0 ? HeroExploreStatusType.Ready : HeroExploreStatusType.Teach);
                break;
            case Constant.Hero.HeroInitExplore: ChangeStatus(HeroExploreStatusType.ShowFirst); break;
            case Constant.Hero.HeroProcessExplore when body is HeroExploreItem found: Win(found); break;
            case Constant.Hero.HeroExploreCostGems: Payment.Instance.SubtractGems(_Global.INT32(body), true); break;
            case Constant.Hero.HeroErrorMessage: close(); break;
        }
    }

    private void Win(HeroExploreItem found)
    {
        // Must come before ChangeStatus, which runs the next step's Enter at once; that step would
        // otherwise see the slot of the find before.
        CurrentExploreItemIndex = found.Index;
        ChangeStatus(HeroExploreStatusType.Flag);
        MenuMgr.Instance.PushMessage(Datas.GetFormattedString("HeroHouse.Explore_GetItem", found.Name, found.Count));
        MyItems.Instance.AddItemWithCheckDropGear(found.Type, found.Count);
    }
}
