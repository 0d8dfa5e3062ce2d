using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

// High levels are shown as stars, and promotions open the way to the highest.
public sealed partial class Knight
{
    private sealed class Stars { public int From; }

    /// <summary>The level of the first star, 0 while there are none.</summary>
    private static int gm_starStartLevel { get => Stage.Current.One<Stars>().From; set => Stage.Current.One<Stars>().From = value; }

    public static void SetStarStartLevel(int level) => gm_starStartLevel = level;
    public static int GetStarStartLevel() => gm_starStartLevel;
    public static bool IsStarLevel(int level) => gm_starStartLevel > 0 && level >= gm_starStartLevel;

    /// <summary>A level as the player reads it: stars have numbers of their own.</summary>
    public static string GetShowerLevel(int level) => IsStarLevel(level)
        ? Datas.Instance.GetStarKnightLevel(level) ?? Text(level - gm_starStartLevel + 1)
        : Text(level);

    /// <summary>The same with a mark for stars, where the caption says already that it is a level.</summary>
    internal static string MarkedLevel(int level) => (IsStarLevel(level) ? "*" : "") + GetShowerLevel(level);

    public string ShowerLevel => GetShowerLevel(knightLevel);
    public int ShowerLevelVal => Number(ShowerLevel);
    public bool IsHaveStar => IsStarLevel(knightLevel);

    /// <summary>His rank, counted from 1; 0 while he was never promoted.</summary>
    public int GetKnightTier() => IsHaveStar ? KnightRules.Tier(Bounds, promotionTier) : 0;
    public bool IsTier() => GetKnightTier() > 0;
    public int GetKnightTargetTier() => GetKnightTier() + 1;

    /// <summary>Whether he can be promoted now.</summary>
    public bool IsCanPromoteKnight() => KnightRules.MayPromote(Bounds, promotionTier, knightLevel);

    /// <summary>Whether he has learned all that his rank allows.</summary>
    public bool NeedsRank => KnightRules.NextBound(Bounds, promotionTier) is > 0 and var bound && knightLevel >= bound;

    /// <summary>The level of the first promotion.</summary>
    public int GetKnightTierStartLevel() => Bounds.FirstOrDefault();
    /// <summary>The next level at which he must be promoted, 0 for none.</summary>
    public int GetKnightCurrentTierMaxLimitLevel() => KnightRules.NextBound(Bounds, knightLevel);
    /// <summary>How far the next promotion lets him rise, 0 when that is the last.</summary>
    public int GetKnightTargetTierMaxLevel() => Bounds.ElementAtOrDefault(GetKnightTier() + 1);
    /// <summary>How far the next promotion lets him rise, in stars as the player reads them. After the last one he rises as far as items teach him.</summary>
    public int GetKnightTargetTierMaxStarLevel() =>
        Number(GetShowerLevel(GetKnightTargetTierMaxLevel() is > 0 and var bound
            ? bound
            : GameMain.GdsManager.GetGds<GDS_KnightLevelUpItems>()?.GetItems().LastOrDefault()?.MAX_KNIGHTLV ?? 0));

    private List<int> Bounds => GameMain.GdsManager.GetGds<GDS_KnightBasic>()?.GetKnightPromotionTierLvel(knightName) ?? [];

    private static int Number(string text) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
