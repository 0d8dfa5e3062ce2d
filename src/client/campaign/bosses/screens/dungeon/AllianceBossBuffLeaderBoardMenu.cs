/*
 * The ranking of those who boosted the alliance, with the sum of the boost written above it.
 * AllianceBossBoard does the asking, listing and paging; this class names its texts and request
 * and adds the description.
 */
using System.Globalization;

namespace Highmarch.Client;

/// <summary>Who has made the alliance stronger, and by how much.</summary>
public sealed class AllianceBossBuffLeaderBoardMenu : AllianceBossBoard
{
    public Label? desc;

    protected override string Texts => "Dungeon.Buff";
    protected override string Answer => "AllianceBossBuffLeaderBoard";

    protected override void Ask(int page) => Boards.ReqAllianceBossBuffLeaderBoard(page);

    public override void Init()
    {
        base.Init();
        DungeonFrame.Default(line, "between line_list_small");
    }

    public override void OnPush(object? param)
    {
        base.OnPush(param);
        // buff counts in tenths of a percent: 125 is shown as 12.5%. The invariant culture keeps
        // the point as decimal sign in every language.
        var boost = (AllianceBossController.Instance.buff / 10f).ToString(CultureInfo.InvariantCulture);
        desc?.txt = Datas.GetFormattedString("Dungeon.Buff_Sum", $"  {boost}%") + "\n" + Datas.getArString("Dungeon.Buff_Desc");
        Restart();
    }

    public override void DrawItem()
    {
        desc?.Draw();
        base.DrawItem();
    }
}
