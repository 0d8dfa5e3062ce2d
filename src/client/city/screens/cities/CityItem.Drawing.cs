/*
 * Draws the page of a city by its state: the renaming form when founded, the requirements when
 * unlocked, a notice when locked. Texts, positions and handlers were set before by SetRowData and
 * UpdateItem.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

public sealed partial class CityItem
{
    public override void Draw()
    {
        // Returns before the group is opened, since each BeginGroup needs its EndGroup.
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        frame?.Draw();
        title?.Draw();
        icon?.Draw();
        if (IsFounded) DrawFounded();
        else if (cityInfo.state == CityState.Unlocked) DrawRequirements();
        else if (cityInfo.state == CityState.Locked)
        {
            cityLocked.Draw();
            m_noticeOpenTime.Draw();
        }
        btnCity.Draw();
        Gui.Current.EndGroup();
    }

    private void DrawFounded()
    {
        line?.Draw();
        componentObj.Draw();
        changeName.Draw();
        txtField.Draw();
        cLimit.Draw();
        btnBuy.Draw();
        // The same test as in UpdateNaming, so count and price take turns.
        if (itemNum > 0) owned.Draw();
        else money_priceObj.Draw();
    }

    private void DrawRequirements()
    {
        line?.Draw();
        reqItem.Draw();
        reqLevel.Draw();
        reqPlain.Draw();
        line2?.Draw();
        line3?.Draw();
        line4?.Draw();
        m_noticeOpenTime.Draw();
    }
}
