/*
 * One row of an event's ranking list, with badge, name, score and either an alliance emblem or a
 * world. Init prepares the parts; SetRowData then fills them for a row and ends with Relayout,
 * which picks one of two layouts. The key world in the data decides: it makes lblCustm1 visible,
 * and Relayout and PreViewReward both go by that visibility.
 */
namespace Highmarch.Client;

/// <summary>A place in an event's ranking. A click shows what it earns; seasons pay by their classes, so there it shows nothing.</summary>
public class EventRankItem : FullClickItem
{
    private const float NameWidth = 140;

    public Label lblRank = null!, lblName = null!, lblScore = null!, lblCustm1 = null!, lblBack = null!;
    public AllianceEmblem allianceEmblem = new();

    protected HashObject? m_data;

    public override void Init()
    {
        base.Init();
        btnDefault.OnClick = () => PreViewReward();
        btnDefault.mystyle.Active.Background = null;
        lblBack.rect.Height = 60;
        lblName.mystyle.RichText = false;       // rulers chose it
        allianceEmblem.SetVisible(false);
        lblBack.setBackground("popup_smalltitle_back", TextureType.DECORATION);
    }

    public override void SetIndexInList(int index)
    {
        base.SetIndexInList(index);
        lblBack.SetVisible(index % 2 == 0);
    }

    public override void SetRowData(object? data)
    {
        // Anything but a HashObject leaves the row as it was.
        if (data is not HashObject row) return;
        m_data = row;
        lblRank.txt = _Global.GetString(row["rank"]);
        lblName.txt = _Global.GUIClipToWidth(lblName.mystyle, _Global.GetString(row["name"]), NameWidth, "...", null);
        // Added after the clipping, so that only the ruler's name is held to 140 and the alliance
        // gets a line of its own.
        if (_Global.GetString(row["allianceName"]) is { Length: > 0 } alliance) lblName.txt += "\n" + alliance;
        // A score of three dots shows as nothing; others are rounded to a whole number first, so
        // 1234.6 counts as 1235.
        lblScore.txt = _Global.GetString(row["score"]) == "..." ? "" : _Global.NumFinancial(Text((long)Math.Round(_Global.DOULBE64(row["score"]))));
        lblCustm1.SetVisible(row.Contains("world"));
        lblCustm1.txt = _Global.GetString(row["world"]);
        // Null takes away a badge left from the data shown before.
        lblRank.Background = _Global.GetString(row["image"]) is { Length: > 0 } badge ? TextureMgr.Instance.LoadTexture(badge, TextureType.DECORATION) : null;
        var emblem = AllianceEmblemData.Of(row["emblem"]);
        allianceEmblem.SetVisible(emblem != null);
        if (emblem != null) allianceEmblem.Data = emblem;
        // Must come last: it reads whether lblCustm1 is visible and may hide the emblem that was
        // just shown.
        Relayout();
    }

    protected virtual void Relayout()
    {
        if (lblCustm1.isVisible())
        {
            (lblRank.rect, lblName.rect, lblScore.rect, lblCustm1.rect) = (new(30, 14, 80, 28), new(64, 12, 300, 28), new(365, 12, 300, 28), new(215, 12, 300, 28));
            allianceEmblem.SetVisible(false);
            lblRank.mystyle.Overflow = new(-3, -43, 12, -6);      // the badge stays round, and the number stands beside it
            // into the middle of the low row
            foreach (var label in (Label[])[lblRank, lblName, lblScore, lblCustm1]) label.mystyle.ContentOffset = label == lblRank ? new(18, -9) : new(0, -7);
            (rect.Height, lblBack.rect.Height, line.rect.Y) = (40, 38, 35);
            return;
        }
        rect.Height = _Global.IsLargeResolution() ? 55 : 70;
        (lblRank.rect, allianceEmblem.rect, lblName.rect, lblScore.rect) = (new(53, -5, 70, 65), new(110, 8, 30, 40), new(138, -5, 300, 65), new(338, -5, 300, 65));
    }

    public virtual void PreViewReward()
    {
        // The whole row goes along, as the menu reads both rank and reward from it.
        if (!lblCustm1.isVisible() && m_data != null) MenuMgr.Instance.PushMenu("EventRankAwardPreviewMenu", m_data, "trans_zoomComp");
    }

    public override void DrawItem()
    {
        base.DrawItem();
        lblBack.Draw();
        lblRank.Draw();
        allianceEmblem.Draw();
        lblName.Draw();
        lblScore.Draw();
        lblCustm1.Draw();
        line.Draw();
    }
}
