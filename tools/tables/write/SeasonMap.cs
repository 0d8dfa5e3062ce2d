namespace Highmarch.Tables;

/// <summary>The map of the season's pass: 11 x 9 places. The way begins in the middle; what lies further out costs more and is worth more. Who plays every day has all of it after three weeks.</summary>
static class SeasonMap
{
    const int Columns = 11, Rows = 9, FarFrom = 7;

    /// <summary>What lies near the middle, again and again, and more of it further out.</summary>
    static readonly (int Item, int Count)[] near =
        [(3, 1), (10005, 1), (5002, 1), (6021, 2), (4123, 2), (10006, 1), (5003, 1), (31002, 2), (6032, 2), (6022, 1), (6033, 1)];

    /// <summary>What lies far out, from the nearest of these places to the corners, and once each: seats, looks for a month, and what can be exchanged.</summary>
    static readonly (int Item, int Count)[] far =
    [
        (21001, 1), (21001, 2), (21001, 3), (21506, 1), (21507, 1), (21508, 1), (21509, 1), (21002, 1), (10105, 1), (10106, 1), (46103, 1), (6041, 5),
        (46003, 1), (46013, 1), (46023, 1), (46033, 1), (10102, 1), (10105, 1), (10107, 1), (6033, 10),
        (10103, 1), (48030, 1), (10104, 1), (2104, 1),
    ];

    public static void Write()
    {
        var places = Enumerable.Range(1, Columns * Rows).Select(place => (Place: place, Steps: Steps(place))).ToList();
        var outer = places.Where(at => at.Steps >= FarFrom).OrderBy(at => at.Steps).Select(at => at.Place).ToList();
        if (outer.Count != far.Length) throw new InvalidDataException($"{far.Length} things lie far out, in {outer.Count} places.");
        Output.Table("SeasonPassMap", places.Select(at => new DataTable.SeasonPassMap { LOCATION_ID = at.Place, COST = 6 + 7 * at.Steps, REWARD = Reward(at.Place, at.Steps) }));

        string Reward(int place, int steps)
        {
            var (item, count) = steps >= FarFrom ? far[outer.IndexOf(place)] : near[place % near.Length];
            return $"{item}_{(steps >= FarFrom ? count : count * (1 + steps / 4))}";
        }
    }

    static int Steps(int place) => Math.Abs((place - 1) % Columns - Columns / 2) + Math.Abs((place - 1) / Columns - Rows / 2);
}
