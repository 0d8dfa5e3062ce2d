/*
 * Shows one row of AssignGeneralMenu and carries out the choice made on it. SetRowData fills the
 * row from a Candidate and picks what the button does. For the outpost, picture and name come from
 * the alliance war's units and the click goes to Defend; for a post of the city they come from
 * General and the click goes to Take.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A knight who may take a post, and what he would cost.</summary>
public sealed class AssignGeneralItem : GeneralReincarnationInfo
{
    public Label bgLabel = null!, separateLine = null!, salaryLabel = null!, promoteStar = null!;
    public bool isShowKnightTier;

    public override void Init()
    {
        base.Init();
        m_generalName = title;
        separateLine.setBackground("between line_list_small", TextureType.DECORATION);
        separateLine.rect.Height = 4;
        btnSelect!.txt = Datas.getArString("Common.Assign");
    }

    public override void SetRowData(object? data)
    {
        // Data of another kind leaves the row as it was.
        if (data is not AssignGeneralMenu.Candidate row) return;
        var (units, model, order) = (GameMain.Ava.Units, General.Instance, GameMain.Instance.getCurCityOrder());
        icon.ShowIcon(row.IsForOutpost ? units.GetKnightTextureName(row.Kid) : model.getGeneralTextureName(row.Name, order));
        title.ShowName(row.IsForOutpost ? units.GetKnightShowName(row.Kid) : model.getKnightShowName(row.Name, order));
        description?.txt = Knight.GetShowerLevel(row.Level);
        // Level times the hourly rate: a knight of level 10 shows ten times getLeaderSalaryRate.
        // The outpost shows no salary.
        salaryLabel.txt = row.IsForOutpost ? "" : $"{_Global.NumFormat(row.Level * model.getLeaderSalaryRate())} {Datas.getArString("Generals.Ghr")}";
        btnSelect!.OnClick = row.IsForOutpost ? () => Defend(row.Kid) : () => Take(row.Post, row.Kid);
        var knight = GearManager.Instance.GearKnights.GetKnight(row.Kid);
        isShowKnightTier = promoteStar.ShowTier(knight);
        // GetKnight gives null for an id that GearKnights does not hold; the legend type then
        // counts as 0.
        SetData(Knight.IsStarLevel(row.Level), knight?.legendKnightType ?? 0);
    }

    /// <summary>Lets the knight defend the outpost. The alliance war tells what came of it.</summary>
    private static void Defend(int kid)
    {
        GameMain.Ava.Units.RequestAvaGeneralAssign(kid);
        MenuMgr.Instance.PopMenu(nameof(AssignGeneralMenu));
    }

    /// <summary>
    /// Unlike Defend, which closes the menu right after asking, this closes it in the callback. By
    /// then assignJob has taken one energy and written the new holder into the state, so Refresh
    /// finds him in office.
    /// </summary>
    private static void Take(int post, int kid) => General.Instance.assignJob(post, kid, () =>
    {
        MenuMgr.Instance.PopMenu(nameof(AssignGeneralMenu), "trans_pop");
        MenuMgr.Instance.PushMessage(Datas.getArString("ToastMsg.General_ASSIGNOK"));
        KnightViews.Refresh(kid);
    });

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        bgLabel.Draw();
        icon?.Draw();
        if (isShowKnightTier) promoteStar.Draw();
        description?.Draw();
        btnSelect?.Draw();
        salaryLabel.Draw();
        separateLine.Draw();
        prot_drawItems();
        Gui.Current.EndGroup();
    }
}
