namespace Highmarch.Rules;

public sealed partial class PBMsgAllianceBossSocket
{
    /// <summary>Whether all is there that news of this kind must bring.</summary>
    public bool IsWhole => type switch
    {
        1 => layerSpecified && levelIdSpecified && leaveMsgSpecified,
        2 => damageSpecified && attackerNameSpecified && totalbuffSpecified && increbuffSpecified && isBossDieSpecified
             && curtotalBossHpSpecified && curBossHpSpecified && curRankSpecified && leftAttackNumSpecified,
        4 => joinPlayerNumSpecified,
        _ => true,
    };

    /// <summary>The attack's reward: item and count. Empty when the text is no tree.</summary>
    public HashObject Items()
    {
        try
        {
            return JSONParse.ParseStatic(item) ?? new();
        }
        catch (JSONParseError)
        {
            return new();
        }
    }
}
