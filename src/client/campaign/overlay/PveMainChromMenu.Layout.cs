using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// Its places: the head's row tells how much of the screen is left to the scene.
public sealed partial class PveMainChromMenu
{
    private const uint HeadWithTabs = 140, HeadAlone = 80;

    private readonly UIElementMgr m_uiElementMgr = new();
    private Grid? m_layOutMain;
    private UISize? m_menuHeadBgSize;
    private bool m_needRevisite = true, m_needResort;
    private int fittedLevel;
    /// <summary>Where the window's edge was when its places were told.</summary>
    private float edge;

    private void priv_initLayout()
    {
        m_layOutMain = TextureMgr.Instance.LoadUILayout("PveMainChromMenu", new Dictionary<string, object> { [UIMenu.ThisMenu] = this })?.FindItem("PveMainChromMenu") as Grid;
        m_menuHeadBgSize = m_layOutMain?.Row(0);
        (m_needRevisite, m_needResort, fittedLevel) = (true, true, 0);
    }

    public void setResortEnabled(bool enabled) => m_needResort = enabled;

    /// <summary>PERF: only when scene or size has changed, not in each frame.</summary>
    private void FitScene()
    {
        var level = Game.curSceneLev();
        if (level != fittedLevel)
        {
            fittedLevel = level;
            m_menuHeadBgSize?.Value = level == GameMain.CHAPTERMAP_SCENE_LEVEL ? HeadAlone : HeadWithTabs;
            m_needResort = true;
        }
        ShowWeek(level == GameMain.CHAPTERMAP_SCENE_LEVEL && PveController.Instance.PveType == Constant.PveType.NORMAL);
        Arrange();
    }

    private void Arrange()
    {
        if (!m_needResort && edge == WindowEdge.Away || m_layOutMain == null) return;
        (m_needResort, edge) = (false, WindowEdge.Away);
        UIElementMgr.Reorder(m_layOutMain);
        Game.setViewPort();
    }

    private void ShowWeek(bool shows)
    {
        weeklyLimit?.SetVisible(shows);
        // Until the first battle of this visit tells it, the seed knows it.
        var fought = resultData is { normalAttackNumPerWeek: > 0 and var told } ? told : Game.CampaignBattlesThisWeek;
        if (!shows || shownWeek == fought) return;
        shownWeek = fought;
        weeklyLimit?.txt = Datas.GetFormattedString("Campain.WeeklyLimit", _Global.NumFormat(shownWeek), _Global.NumFormat(Game.GetCampaignLimit));
    }

    private void DrawLayout()
    {
        if (m_layOutMain == null) return;
        if (m_needRevisite)
        {
            m_needRevisite = false;
            m_uiElementMgr.CatchElement(m_layOutMain);
        }
        Arrange();      // the window may change below a page, too
        using (Gui.Current.Beside()) m_uiElementMgr.Draw();
    }

    /// <summary>Whether a point lies on the overlay: its layout, its head with the tabs, or the buttons over the scene.</summary>
    public bool isHitUI(Vector2 pos)
    {
        if (!visible) return false;
        var point = new Vector2(pos.X, Stage.Current.Screen.Y - pos.Y);
        var atEdge = WindowEdge.OnRight(point);
        return m_uiElementMgr.IsHitUI(pos) || menuHead?.rect.Contains(point) == true || btnTopHide?.rect.Contains(atEdge) == true
            || menuType == Menu_Type.PVE_MAINCHROM_TYPE_CAMPAIGNMAP_SCENE && toolBar?.rect.Contains(point) == true || !isClicked && uigrid.Area.Contains(atEdge);
    }
}
