/*
 * Tells the player how a tile was taken, from one text whose fields are parted by "_". OnPush
 * checks the length of the text and hands the fields to Show, which fills the labels and turns the
 * remaining fields into rows. Each row travels as an "id_count" text that TournamentBonusListItem
 * splits again. The list is filled in Show, moved on in Update and cleared in OnPopOver.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A tile of the tournament was won: what holding it earns, and what lay there. Also when the army had to go home, as the ruler holds as many as he may.</summary>
public sealed class TournamentBonusMenu : PopMenu
{
    /// <summary>
    /// Boss and Treasure are values of the sixth field. Fields counts the fixed fields that stand
    /// before the first item.
    /// </summary>
    private const int Boss = 1, Treasure = 2, Fields = 7;

    public Label m_splitter = null!, m_buildingName = null!, m_flag = null!, m_coordinate = null!, m_bonusBrief = null!, m_bonusBriefBG = null!, m_rewardTitle = null!;
    public ScrollList m_bonusScrollList = null!;
    public TournamentBonusListItem m_bonusListItemTemplate = null!;
    public Button m_viewBattleFieldButton = null!;

    public override void Init()
    {
        base.Init();
        m_bonusScrollList.Init(m_bonusListItemTemplate);
        title?.txt = Datas.getArString("PVP.Report_succeed_Title");
        m_rewardTitle.txt = Datas.getArString("Common.Rewards");
        m_bonusBriefBG.setBackground("Brown_Gradients2", TextureType.DECORATION);
        m_viewBattleFieldButton.txt = Datas.getArString("PVP.Report_View");
        m_viewBattleFieldButton.changeToBlueNew();
        m_viewBattleFieldButton.OnClick = () =>
        {
            close();
            EmailMenu.ShowReports();
        };
    }

    /// <summary>Points, time, x, y, the tile's name and kind, whether it was won; then items and their counts.</summary>
    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // Another kind of param, or a text of fewer than seven fields, leaves the labels as they
        // were, yet the sound and the seed update still follow.
        if (param is string text && text.Split('_') is { Length: >= Fields } told) Show(told);
        SoundMgr.Instance.PlayEffect("wyx tournament 3.1f occupation", "Audio/Pvp/");
        UpdateSeed.Instance.update_seed_ajax();
    }

    private void Show(string[] told)
    {
        // A "0" in the seventh field picks the sentence for a full holding; anything else picks
        // the one with points and time.
        var (kind, isFull) = (_Global.INT32(told[5]), told[6] == "0");
        // A boss tile shows the brief in either case, a treasure only when the holding is full.
        // For other kinds the visibility stays as it is.
        if (kind is Boss or Treasure)
            foreach (var part in (Label[])[m_bonusBrief, m_bonusBriefBG]) part.SetVisible(kind == Boss || isFull);
        m_bonusBrief.txt = isFull ? Datas.getArString("PVP.Report_succeed_Full") : Datas.GetFormattedString("PVP.Report_succeed_Notice", told[0], told[1]);
        m_coordinate.txt = $"({told[2]},{told[3]})";
        m_buildingName.txt = told[4];
        // Seven fixed fields and whole pairs make an odd count, so an even one gives no rows.
        // Thirteen fields ending in 10005_1_3_2_20412_4 give the rows "10005_1", "3_2" and
        // "20412_4". Pairs whose id is "0" are dropped.
        var rows = told.Length % 2 == 1 ? told[Fields..].Chunk(2).Where(item => item[0] != "0").Select(item => string.Join('_', item)).ToList() : [];
        m_bonusScrollList.SetVisible(rows.Count > 0);
        m_rewardTitle.SetVisible(rows.Count > 0);
        if (rows.Count == 0) return;
        m_bonusScrollList.SetData(rows);
        m_bonusScrollList.MoveToTop();
    }

    public override void Update()
    {
        base.Update();
        m_bonusScrollList.Update();
    }

    public override void DrawItem()
    {
        foreach (var part in (ReadOnlySpan<UIObject>)[
            m_splitter, m_flag, m_buildingName, m_coordinate, m_bonusBriefBG,
            m_bonusBrief, m_rewardTitle, m_viewBattleFieldButton, m_bonusScrollList])
            part.Draw();
    }

    public override void OnPopOver()
    {
        base.OnPopOver();
        m_bonusScrollList.Clear();
    }
}

/// <summary>A thing that lay on a tile. How many is not told.</summary>
public sealed class TournamentBonusListItem : ListItem
{
    public ItemPic m_bonusIcon = null!;
    public Label m_bonusName = null!, m_bonusBrief = null!;

    public override void SetRowData(object? data)
    {
        // Takes just the two-part text that Show joins; the id alone picks the icon, the name and
        // the description.
        if (data is not string text || text.Split('_') is not { Length: 2 } told) return;
        m_bonusIcon.Init();
        m_bonusIcon.SetId(_Global.INT32(told[0]));
        m_bonusName.txt = Datas.getArString("itemName.i" + told[0]);
        m_bonusBrief.txt = Datas.getArString("itemDesc.i" + told[0]);
    }

    public override void Draw()
    {
        Gui.Current.BeginGroup(rect);
        m_bonusIcon.Draw();
        m_bonusName.Draw();
        m_bonusBrief.Draw();
        Gui.Current.EndGroup();
    }
}
