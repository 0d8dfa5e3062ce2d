/*
 * Joins the panel for hiding, the block of the defending general and the lists of generals, heroes
 * and troops. SetUIData fills all of them, while UpdateDefenseGeneral can also run alone, as
 * OutpostTabMyTroops has it do when a knight is assigned or unassigned or the status of the war
 * changes. Who defends is not stored here: GetDefenseGeneral looks it up in the units at each
 * call. The lists are filled through Show and drawn through DrawSections, both inherited.
 */
using Highmarch.Engine;
using static Highmarch.Client.AvaEvent;

namespace Highmarch.Client;

/// <summary>Who hides at the player's outpost, who defends it, and who is there.</summary>
public sealed class OutpostTabMyTroopsInnerPanel : TroopSections
{
    private const int NameHeight = 30;

    public OutpostTabMyTroopsHide hideTroopsPanel = null!;
    public Label lbUpperFrame = null!, lbUpperFrameHeader = null!, lbDefenseGeneralTitle = null!,
        lbDefenseGeneralIcon = null!, lbDefenseGeneralName = null!, lbDefenseGeneralDesc = null!;
    public Button btnAssign = null!;

    private static AvaUnits Units => GameMain.Ava.Units;

    public override void Init()
    {
        base.Init();
        hideTroopsPanel.Init();
        lbUpperFrame.setBackground("square_blackorg", TextureType.DECORATION);
        lbUpperFrameHeader.setBackground("square_blackorg", TextureType.DECORATION);
        lbDefenseGeneralTitle.txt = Datas.getArString("AVA.Outpost_mytroops_defensegeneral");
        lbDefenseGeneralDesc.txt = Datas.getArString("AVA.Outpost_defensegeneral_desc");
    }

    public override void SetUIData(object? data)
    {
        base.SetUIData(data);
        hideTroopsPanel.SetUIData(data);
        UpdateDefenseGeneral();
        Show(Units.GetGeneralList(), Units.GetHeroList(), Units.TroopList);
    }

    /// <summary>
    /// The last general in the list with the status Assigned counts. Without one the result is 0,
    /// and callers take an id below 1 for an empty post.
    /// </summary>
    private static int GetDefenseGeneral() => Units.GetGeneralList().FindLast(general => general.knightStatus == AvaUnits.AvaGeneralStatus.Assigned)?.knightId ?? 0;

    public void UpdateDefenseGeneral()
    {
        var general = GetDefenseGeneral();
        var isEmpty = general < 1;
        lbDefenseGeneralIcon.ShowIcon(isEmpty ? "li5" : Units.GetKnightTextureName(general));
        lbDefenseGeneralName.ShowName(isEmpty ? "" : Units.GetKnightShowName(general));
        // Without a name the description moves up into its line: for a name at 100 it stands at
        // 100 when the post is empty and at 130 when it is filled.
        lbDefenseGeneralDesc.rect.Y = lbDefenseGeneralName.rect.Y + (isEmpty ? 0 : NameHeight);
        btnAssign.txt = Datas.getArString(isEmpty ? "Common.Assign" : "Common.Unassign");
        btnAssign.OnClick = isEmpty ? OnAssign : OnUnassign;
        // An empty post needs at least one general who could take it; a filled one can be cleared
        // without that test. In both cases the war must be in one of the four states, which all
        // belong to the one pattern after "is".
        btnAssign.EnableBlueButton((!isEmpty || Units.GetGeneralList().Count > 0)
            && GameMain.Ava.Event.CurStatus is AvaStatus.Prepare or AvaStatus.Match or AvaStatus.Frozen or AvaStatus.Combat);
    }

    private static void OnAssign() => MenuMgr.Instance.PushMenu("AssignGeneralMenu",
        new AssignGeneralMenu.Argument(Datas.getArString("AVA.Outpost_mytroops_defensegeneral"), null), "trans_zoomComp");

    private static void OnUnassign()
    {
        // Looks the general up again at the click, because the post may have become empty since
        // the button was set. No request is sent then.
        if (GetDefenseGeneral() is > 0 and var general) Units.RequestAvaGeneralUnassign(general);
    }

    public override void Update()
    {
        base.Update();
        hideTroopsPanel.Update();
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        hideTroopsPanel.DrawNow();
        lbUpperFrame.Draw();
        lbUpperFrameHeader.Draw();
        lbLowerFrame.Draw();
        lbDefenseGeneralTitle.Draw();
        lbDefenseGeneralIcon.Draw();
        lbDefenseGeneralName.Draw();
        lbDefenseGeneralDesc.Draw();
        btnAssign.Draw();
        DrawSections();
        Gui.Current.EndGroup();
    }

    public override void OnPopOver()
    {
        hideTroopsPanel.OnPopOver();
        base.OnPopOver();
    }
}
