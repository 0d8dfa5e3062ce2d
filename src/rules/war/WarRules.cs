using System.Globalization;

namespace Highmarch.Rules;

/// <summary>What client and realm reckon alike in the war.</summary>
public static class WarRules
{
    /// <summary>The ruler's skill that gives marches and troops.</summary>
    public const int MarchSkill = 1;
    /// <summary>The war skill that makes the ruler's troops faster.</summary>
    public const int PaceSkill = 4;
    /// <summary>The alliance's skill that adds troops to each march.</summary>
    public const int TroopsOfAlliance = 22;
    /// <summary>How many heroes lead a march in a war for the great wonder. In any other war all may go.</summary>
    public const int HeroesForGreatWonder = 3;
    private const int Marches = 1, Troops = 2, Faster = 5;
    private const int SecondsATile = 3, ShortestScouting = 30;

    /// <summary>A text such as "1_2:2_800": what an effect, or an item, is worth there. "0" stands for nothing.</summary>
    public static Dictionary<int, int> Pairs(string text, Func<string> culprit)
    {
        var pairs = new Dictionary<int, int>();
        foreach (var piece in text.Split(':', StringSplitOptions.RemoveEmptyEntries))
        {
            if (piece == "0") continue;
            if (piece.Split('_', StringSplitOptions.RemoveEmptyEntries) is not [var id, var value]) throw new InvalidDataException(culprit());
            pairs[int.Parse(id, CultureInfo.InvariantCulture)] = int.Parse(value, CultureInfo.InvariantCulture);
        }
        return pairs;
    }

    public static Dictionary<int, int> Effects(DataTable.AvaSkill? row) =>
        row == null ? [] : Pairs(row.EFFECT, () => $"Type '{row.TYPE}' Level '{row.LEVEL}' Column EFFECT in GDS AvaSkill is invalid.");

    public static Dictionary<int, int> Items(DataTable.AvaSkill? row) =>
        row == null ? [] : Pairs(row.REQ_ITEM, () => $"Type '{row.TYPE}' Level '{row.LEVEL}' Column REQ_ITEM in GDS AvaSkill is invalid.");

    /// <summary>The most troops of one march: by the ruler's skill, his knight's gear and the alliance.</summary>
    public static long TroopLimit(DataTable.AvaSkill? row, long gear, long alliance) => Effects(row).GetValueOrDefault(Troops) + gear + alliance;

    /// <summary>How many marches a ruler can have on the field.</summary>
    public static int MarchLimit(DataTable.AvaSkill? row) => Math.Max(1, Effects(row).GetValueOrDefault(Marches));

    /// <summary>How many times as fast troops are by what their ruler has learned; no row: nothing.</summary>
    public static float Pace(DataTable.AvaSkill? row) => 1 + Effects(row).GetValueOrDefault(Faster) / 100f;

    public static long ScoutSeconds(int fromX, int fromY, int toX, int toY)
    {
        float x = toX - fromX, y = toY - fromY;
        return Math.Max(ShortestScouting, (long)MathF.Ceiling(MathF.Sqrt(x * x + y * y) * SecondsATile));
    }

    /// <summary>What holding a tile for so long is worth.</summary>
    public static float Score(PBMsgAVATileInfo tile, long seconds)
    {
        float time = seconds, span = Number(tile.T, 1);
        if (span == 0 || seconds <= 0) return 0;
        var growth = Number(tile.para1) * time / span + (Number(tile.para3) * time / span * time * time + Number(tile.para2) * time / span * time);
        var score = Number(tile.avaPower) * Number(tile.m) * Number(tile.c) * growth * MathF.Pow(Number(tile.avaPow) / Number(tile.alliancePower), Number(tile.avaPP))
            * Number(tile.tileType == Constant.TileType.TILE_TYPE_AVA_WONDER ? tile.n : tile.s);
        return float.IsFinite(score) ? score : 0;
    }

    private static float Number(string text, float none = 0) =>
        text == "" ? none : float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
