namespace Highmarch.Realm;

internal sealed partial class Bonuses
{
    /// <summary>How much faster goods are gathered, and until when. Carmot has boosts of its own.</summary>
    public (double Bonus, long End) Gathering(bool carmot)
    {
        const int group = 30, weak = 1, strong = 2, others = 3;
        var entry = !carmot ? others : now < End(strong) ? strong : weak;
        return now < End(entry) ? (entry == strong ? 1 : 0.5, End(entry)) : (0, 0);

        long End(int which) => BoostRules.End(Seed, group, which);
    }
}
