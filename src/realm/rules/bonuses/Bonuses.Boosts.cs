namespace Highmarch.Realm;

/// <summary>What boosts from the bag add while they run, as ratios. Those that are counted never end.</summary>
internal readonly partial struct Bonuses
{
    private const double Weaker = 0.2;

    private double BoostOfAttack => Boosts("bC2600", "bT260");
    private double BoostOfLife => Boosts("bC2700", "bT270");

    /// <summary>By how much enemies strike weaker, and endure less.</summary>
    public double FoesAttack => Runs("bC2800", "bT2801") ? Weaker : 0;
    public double FoesLife => Runs("bC2900", "bT2901") ? Weaker : 0;

    /// <summary>More troops for each march.</summary>
    private long BoostOfRoom => Runs("bC410", "a1") ? seed.Long("bonus", "bC410", "a0") : 0;

    /// <summary>How much faster goods are gathered, and until when. Carmot has boosts of its own.</summary>
    public (double Bonus, long End) Gathering(bool carmot)
    {
        var entry = !carmot ? "bT3003" : Runs("bC3000", "bT3002") ? "bT3002" : "bT3001";
        return Runs("bC3000", entry) ? (entry == "bT3002" ? 1 : 0.5, seed.Long("bonus", "bC3000", entry)) : (0, 0);
    }

    private double Boosts(string group, string entry) =>
        (Runs(group, entry + "1") ? 0.2 : 0) + (Runs(group, entry + "2") ? 1 : 0) + 0.01 * seed.Long("bonus", group, entry + "3") + (Runs(group, entry + "4") ? 0.5 : 0) + (Runs(group, entry + "5") ? 1.3 : 0);

    private bool Runs(string group, string entry) => now < seed.Long("bonus", group, entry);
}
