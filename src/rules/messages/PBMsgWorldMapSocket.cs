namespace Highmarch.Rules;

public sealed partial class PBMsgWorldMapSocket
{
    /// <summary>0 whole, up to 3 nearly destroyed; null when the numbers tell nothing.</summary>
    public int? DamageStage
    {
        get
        {
            if (maxHP <= 0) return null;
            var quarter = maxHP / 4;
            var left = quarter == 0 ? 0 : Math.Max(curHP - 1, 0) / quarter;
            return left > 3 ? null : 3 - (int)left;
        }
    }
}
