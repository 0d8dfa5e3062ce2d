/*
 * Builds two JSON texts, a large state and the news about it, and times how the parsed news is
 * merged into the seed. State and News use the same numbers of cities, marches and kinds and the
 * same march keys, so the news meets marches that are already there. Merge parses both beforehand
 * and prints their sizes; its Action only merges, with the same news object each run.
 */
using System.Text;
using Highmarch.Client;
using Highmarch.Client.Tests;

namespace Highmarch.Bench;

/// <summary>News of 100 KB (five cities, sixty marches with all kinds of troops) reach a state of 50,000 nodes. Aim: 5 ms.</summary>
public static class SeedBench
{
    /// <summary>
    /// Others counts nodes: 4,600 groups of nine leaves, each group a node itself, make 46,000.
    /// </summary>
    private const int Cities = 5, MarchesEach = 12, Kinds = 34, Others = 46_000, Names = 1000;

    public static Action Merge()
    {
        _ = new TestStage();
        var seed = GameMain.Instance.getSeed();
        // The table must be in place before init is given the seed.
        seed.Table = JSONParse.ParseStatic(State())!.Table;
        UpdateSeed.Instance.init(seed);
        var text = News();
        var news = JSONParse.ParseStatic(text)!;
        Console.WriteLine($"Seed.Merge: {text.Length / 1024} KB of news, a state of {Count(seed):N0} nodes");
        return () => UpdateSeed.Instance.autoUpdateResult(news);
    }

    /// <summary>
    /// A march is 73 nodes: itself, four values and two for each of 34 kinds. Sixty of them, five
    /// cities, the two branches, the root and the others make 50,388.
    /// </summary>
    private static string State()
    {
        var marches = Each(Cities,
            city =>
                $"\"c{city}\":{{{Each(MarchesEach, march => $"\"m{city}{march:00}\":{{\"marchType\":4,\"marchStatus\":1,\"destinationUnixTime\":1000,\"returnUnixTime\":2000,{Each(Kinds, kind => $"\"unit{kind}Count\":100,\"unit{kind}Return\":0")}}}")}}}");
        return $"{{\"outgoing_marches\":{{{marches}}},\"other\":{{{Each(Others / 10, group => $"\"g{group}\":{{{Each(9, leaf => $"\"l{leaf}\":{leaf}")}}}")}}}}}";
    }

    private static string News()
    {
        var marches = Each(Cities,
            city =>
                $"\"c{city}\":{{{Each(MarchesEach, march => $"\"m{city}{march:00}\":{{\"marchStatus\":8,\"returningTime\":1700000000,\"fght\":{{\"s1\":{{{Each(Kinds, kind => $"\"u{kind}\":[100,{kind}]")}}}}},{Each(Kinds, kind => $"\"unit{kind}Return\":{kind}")}}}")}}}");
        var cities = Each(Cities,
            city =>
                $"\"{city}\":{{\"production\":{{\"population\":500,\"gold\":90000,{Each(7, id => $"\"resource{id}x3600\":3600000000,\"resource{id}Capx3600\":9600000000,\"resource{id}Productivity\":1000,\"resource{id}Upkeep\":10")}}}}}");
        var units = Each(Cities, city => $"\"c{city}\":{{{Each(Kinds, kind => $"\"u{kind}\":{kind}00")}}}");
        var names = Each(Names, player => $"\"u{player}\":{{\"n\":\"Ruler of {player}\"}}");
        return $"{{\"ok\":true,\"players\":{{{names}}},\"updateMarch\":{{{marches}}},\"updateSeed\":{{\"city\":{{{cities}}}}},\"city_unit_count\":{{{units}}}}}";
    }

    /// <summary>
    /// Numbers start at 1 and commas stand only between parts, as JSON demands.
    /// </summary>
    private static string Each(int count, Func<int, string> part) => new StringBuilder().AppendJoin(',', Enumerable.Range(1, count).Select(part)).ToString();

    /// <summary>
    /// A node counts itself, so a leaf is 1.
    /// </summary>
    private static int Count(HashObject node) => 1 + node.Sum(child => Count(child.Value));
}
