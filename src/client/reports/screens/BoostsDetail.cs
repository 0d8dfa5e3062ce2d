using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What made a side's march strong. On the reader's own side arrows tell where he was stronger or weaker than the other.</summary>
public sealed class BoostsDetail : UIObject
{
    private const long noBuffIntValue = -1;

    /// <summary>The boosts in their order, how each is called, and whether it is a part of a hundred.</summary>
    private static readonly (string Key, string Caption, bool IsPercentage)[] stringSequenceList =
    [
        ("attack", "BattleReport.Boost_Attack", true), ("life", "BattleReport.Boost_Lif", true),
        ("speed", "BattleReport.Boost_Speed", true), ("load", "BattleReport.Boost_Load", false),
        ("marchSize", "BattleReport.Boost_MarchLimit", false), ("foeLf", "BattleReport.Boost_FoeLF", true), ("foeAtk", "BattleReport.Boost_FoeATK", true),
    ];

    public Label? sheet;
    /// <summary>A line for each boost.</summary>
    public Label caption = null!, value = null!, arrow = null!;
    public float pitch = 30;

    private readonly (string Caption, string Value, int Arrow)[] lines = new (string, string, int)[stringSequenceList.Length];

    public void refresh(HashObject summary, bool isLeft)
    {
        var (own, other) = (summary[isLeft ? "attack" : "enemy"]!, summary[isLeft ? "enemy" : "attack"]!);
        var isMine = _Global.INT32(own["isMine"]) == 1;
        for (var i = 0; i < lines.Length; i++)
        {
            var (key, name, isPercentage) = stringSequenceList[i];
            var (mine, theirs) = (_Global.INT64(own.At("boosets", key)), _Global.INT64(other.At("boosets", key)));
            // no boost is as good as one of nothing
            lines[i] = (Datas.getArString(name), TextOf(mine, isPercentage), isMine ? Math.Max(0, mine).CompareTo(Math.Max(0, theirs)) : 0);
        }
    }

    public static string TextOf(long boost, bool isPercentage) => boost == noBuffIntValue ? "-" : $"+{_Global.NumFormat(boost)}{(isPercentage ? "%" : "")}";

    /// <summary>The direction of a line's arrow: up 1, down -1, none 0.</summary>
    internal int ArrowAt(int boost) => lines[boost].Arrow;

    public override void Draw()
    {
        if (!visible || !IsPaint()) return;
        Gui.Current.BeginGroup(rect);
        sheet?.Draw();
        var (top, start) = (caption.rect.Y, caption.rect.Y);
        foreach (var line in lines)
        {
            (caption.txt, value.txt) = (line.Caption, line.Value);
            if (line.Arrow != 0) arrow.setBackground(line.Arrow > 0 ? "newemail_jiantoushang" : "newemail_jiantouxia", TextureType.BACKGROUND);
            caption.rect.Y = value.rect.Y = arrow.rect.Y = top;
            caption.Draw();
            value.Draw();
            if (line.Arrow != 0) arrow.Draw();
            top += pitch;
        }
        caption.rect.Y = start;
        Gui.Current.EndGroup();
    }
}
