namespace Highmarch.Tables;

/// <summary>What the academy's studies take. Each level doubles costs and time; the names stand with the technologies.</summary>
public static class Studies
{
    const int Academy = 11;

    /// <summary>How deep it goes; the factors of the common cost by resource, and of the time; the building that must keep pace, and the study that must be one level behind at most.</summary>
    sealed record Study(int Id, int Depth, double Gold, double Food, double Wood, double Stone, double Ore, double Time, int Building, int After = 0)
    {
        /// <summary>Carmot and ink for what lies beyond the tenth level.</summary>
        public int Carmot { get; init; }
        /// <summary>How many levels the building may be behind. None where a study does nothing without it.</summary>
        public int Lag { get; init; } = 1;
        public int Ink { get; init; }
    }

    static readonly Study[] all =
    [
        new(1, 0, .2, .4, 1, .4, 0, .5, 1), new(2, 0, .2, 1, .2, .6, .4, .5, 2), new(3, 0, .2, 1, .6, .2, .4, .5, 3), new(4, 0, .2, 1, .8, .6, .2, .5, 4),
        new(5, 2, .6, 1.2, .8, 0, .8, 1, 13), new(6, 3, .4, .4, .2, 0, .2, .8, 14) { Carmot = 1, Ink = 1 },
        new(8, 1, .5, .8, .4, 0, 1.6, 1.2, 15, 4), new(9, 3, .5, .8, .6, .4, 1.6, 1.2, 15, 8), new(10, 2, .3, .8, 1.4, 0, .4, 1, 12, 2), new(11, 1, .4, 1, .6, 1.4, 0, 1, 12, 3),
        new(12, 2, .5, 1.8, .4, 0, .4, 1.2, 17, 1), new(13, 2, .5, .6, 1.2, 0, 1.2, 1.2, 16, 4), new(14, 3, .3, .4, 1.2, 1.2, .2, .8, 9), new(15, 3, .6, 1.6, .6, .2, .2, 1, 22, 1) { Lag = 0 },
        new(16, 3, .4, .8, 1.4, 1, .4, 1, 19, 2),
    ];

    public static void Write() => Output.Data("researchData", all.Select(study => ("t" + study.Id, Entry(study))));

    static string Entry(Study study)
    {
        int Cost(double factor) => Curve.Round(Balance.StudyCost * Balance.StudyDepths[study.Depth].Cost * factor);
        var costs =
            $"\"a0\": {Cost(study.Gold * Balance.StudyDepths[study.Depth].Gold)}, \"a1\": {Cost(study.Food)}, \"a2\": {Cost(study.Wood)}, \"a3\": {Cost(study.Stone)}, \"a4\": {Cost(study.Ore)}";
        var after = study.After == 0 ? "" : $"\"t{study.After}\": {Behind(1)}";
        return $"{{\"r\": {{\"r11\": {{}}, \"r1\": {{\"b{Academy}\": {Behind(0)}, \"b{study.Building}\": {Behind(study.Lag)}}}, \"r2\": {{{after}}}}}, "
            + $"\"c\": {{{costs}, \"a5\": {Balance.StudyPeople}, \"a7\": {study.Carmot}, \"a10\": {Curve.Round(Balance.StudySeconds * Balance.StudyDepths[study.Depth].Time * study.Time)}, \"a11\": {study.Ink}}}}}";
    }

    /// <summary>A level that grows with the study's own, so many behind it.</summary>
    static string Behind(int levels) => $"{{\"a0\": 0, \"a1\": {-levels}}}";
}
