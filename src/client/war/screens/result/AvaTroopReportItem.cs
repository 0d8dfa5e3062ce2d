/*
 * Shows one line of the troop report, with the unit's name cut to clipWidth and the three counts
 * for its kind.
 */
namespace Highmarch.Client;

/// <summary>What became of one kind of the player's troops in the war.</summary>
public sealed class AvaTroopReportItem : FullClickItem
{
    /// <summary>
    /// Go by the counts, not the names: dead shows those who fought, bruise those who survived and
    /// hospital the injured.
    /// </summary>
    public Label type = null!, dead = null!, bruise = null!, hospital = null!;
    public float clipWidth;

    public override void SetRowData(object? data)
    {
        if (data is not PBMsgAVAResult.Troop troop) return;
        type.txt = _Global.GUIClipToWidth(type.mystyle, Datas.getArString("unitName.u" + _Global.GetString(troop.type)), clipWidth, "...", "");
        (dead.txt, bruise.txt, hospital.txt) = (_Global.NumFormat(troop.fight), _Global.NumFormat(troop.survive), _Global.NumFormat(troop.injure));
    }

    public override void DrawItem()
    {
        base.DrawItem();
        type.Draw();
        dead.Draw();
        bruise.Draw();
        hospital.Draw();
        line.Draw();
    }
}
