using static Highmarch.Rules.Constant;

namespace Highmarch.Client;

// The pages, and which of them follows.
public sealed partial class MarchMenu
{
    private void nextHandler()
    {
        if (!nc.isNormaState) return;
        if (Top == mc_type)
        {
            var (x, y) = mc_type.Target;
            March.Aim(x, y);
            if (x > 0 && y > 0 && March.march_type is MarchType.TRANSPORT or MarchType.ATTACK or MarchType.REASSIGN)
            {
                AskTarget();
                return;
            }
        }
        if (March.TargetIsOpen) AskTarget();
        else checkUI();
    }

    /// <summary>The page stays until it is known what lies there.</summary>
    private void AskTarget()
    {
        var from = Top;
        March.AskTarget(() =>
        {
            if (isOpen && Top == from) checkUI();
        });
    }

    /// <summary>To the next page when nothing is missing on this one. After the last the march leaves.</summary>
    private void checkUI()
    {
        if (Top == con_general && !March.isAVA && General.LacksHall)
        {
            General.AskForHall();
            return;
        }
        if (Missing() is { } text)
        {
            Refuse(text);
            return;
        }
        if (Top == mc_type && March.march_type == AvaMarchType.RALLYATTACK)
        {
            AskRallyTime();
            return;
        }
        if (Next() is not { } next)
        {
            March.SendMarch();
            return;
        }
        Fill(next);
        nc.push(next);
        Look();
    }

    private string? Missing()
    {
        if (Top == mc_type) return March.tx == 0 || March.ty == 0 ? "Error.March_NeedXY" : March.march_type < 0 ? "Error.March_NeedType" : null;
        if (Top == con_general) return March.item_general_data == null ? "Error.March_NeedGeneral" : null;
        if (Top == con_troop) return March.WrongCount;
        if (Top != con_resource) return null;
        return March.select_resources < 1 && March.march_type == MarchType.TRANSPORT ? "Error.March_NeedResources"
            : March.select_resources > March.max_resource ? "Error.March_ResourceLimited" : null;
    }

    private UIObject? Next()
    {
        var isFirst = Top == null || Top == mc_type;
        return March.march_type switch
        {
            MarchType.TRANSPORT or MarchType.REASSIGN or MarchType.GIANTTPWER => isFirst ? con_troop : Top == con_troop ? con_resource : Top == con_resource ? mc_boost : null,
            // Nothing helps a march that waits for others, or goes to war.
            MarchType.AVA_SENDTROOP or MarchType.JION_RALLY_ATTACK => isFirst ? con_general : Top == con_general ? con_troop : null,
            _ => isFirst ? con_general : Top == con_general ? con_troop : Top == con_troop ? mc_boost : null,
        };
    }

    private void Fill(UIObject page)
    {
        if (page == con_general) FillKnights();
        else if (page == con_troop) FillTroops();
        else if (page == con_resource) Show(con_resource, scroll_resource, March.resourceList, Datas.getArString("March.NO_Resource"));
        else mc_boost.updateData(March.march_type);
        (page == con_general ? scroll_general : page == con_troop ? scroll_troop : page == con_resource ? scroll_resource : null)?.ResetPos();
    }

    private void FillKnights()
    {
        ShowKnights(March.generalList);
        if (March.generalList.Count > 0 && !March.isAVA) General.Instance.refreshGeneralStatus(ShowKnights, -1);
    }

    /// <summary>Somebody leads at once; whoever was chosen stays so while he is at home.</summary>
    private void ShowKnights(List<GeneralInfoVO> knights)
    {
        if (!isOpen) return;
        March.generalList = knights;
        Lead(knights.Find(knight => knight.knightId == March.item_general_data?.knightId) ?? knights.FirstOrDefault());
        Show(con_general, scroll_general, knights, March.NoKnightText);
    }

    private void Lead(GeneralInfoVO? knight)
    {
        March.item_general_data?.selected = false;
        March.item_general_data = knight;
        knight?.selected = true;
    }

    /// <summary>Lists the knights anew when one has come or has learned something.</summary>
    public void updateGeneralExp()
    {
        if (Top == con_general) ShowKnights(General.Instance.getMarchAbleKinghtList(-1));
    }

    private void FillTroops()
    {
        March.KeepServing(false);
        if (March.march_type is not (MarchType.TRANSPORT or MarchType.REASSIGN or MarchType.GIANTTPWER)) AddMarchSizeData.getInstance().ResetBuffListData();
        March.ChooseCarriers();
        ShowTroops();
    }

    /// <summary>Lists the troops anew when those at the outpost have changed.</summary>
    private void resetTroopList()
    {
        March.ReadAvaTroops();
        if (Top == con_troop) ShowTroops();
        else updateStatusBar();
    }

    private void ShowTroops()
    {
        March.Reckon();
        Show(con_troop, scroll_troop, March.troopList.Count > 0 ? ChooseTroops.Rows() : [], RallyPoint.Instance.TellOfEmptyCity());
        SliderValueChange();
    }

    /// <summary>A page has its list, or tells why there is none. What changes later leaves the list where the player has moved it.</summary>
    private void Show<T>(ComposedUIObj page, ScrollList list, List<T> rows, string nothing)
    {
        blankTip.txt = nothing;
        page.clearUIObject(false, false);
        page.addUIObject(rows.Count > 0 ? list : blankTip);
        list.SetData(rows);
    }

    /// <summary>A page has left: the room that items made goes with it.</summary>
    private void Returned()
    {
        March.extraMarchCount = 0;
        Look();
    }

    private void Look()
    {
        navHead.updateBackButton();
        updateStatusBar();
    }
}
