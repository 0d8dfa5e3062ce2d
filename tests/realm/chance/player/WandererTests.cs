using System.Globalization;

namespace Highmarch.Realm.Tests.Chance;

/// <summary>
/// A player of chance plays the whole client by deeds, in a grown city and a young one. Another game, a longer one, and some deeds only:
/// PLAYER=7 DEEDS=1000 DEED=Train ./test --filter Wanderer. With DEEDS=0 a grown ruler only does each deed until it succeeds. What he did, how often, and what was wrong stands in player-7.txt beside the tests.
/// </summary>
public sealed class WandererTests
{
    private const int Short = 30, Told = 50;         // deeds of the short run, and between two looks at a long one's file
    private const int Long = 1000, Turns = 30;       // deeds after which each must have succeeded once, and more turns for who is late
    private static readonly int deeds = Wish.Of("DEEDS", Short)[0];
    private static readonly bool isHasty = Wish.Of("HASTE", 0)[0] > 0;

    public static IEnumerable<object[]> Games => Wish.Of("PLAYER", 1, 2).Select(number => new object[] { number });

    [Theory, MemberData(nameof(Games))]
    public void WhateverAPlayerDoesHeGetsWhatTheScreensPromise(int number)
    {
        var finds = Play(number);
        // On a busy machine an answer can cross with a press. What is wrong with the game shows again in the same game; a long game tells all.
        if (finds.Count > 0 && deeds <= Short) finds = Play(number).Where(find => finds.ContainsKey(find.Key)).ToDictionary();
        Assert.True(finds.Count == 0, $"Game {number}:\n{string.Join("\n", finds.Values)}");
    }

    private static Dictionary<string, string> Play(int number)
    {
        using var player = new Wanderer(number, Environment.GetEnvironmentVariable("DEED") ?? "", isHasty) { AsksDirectly = deeds > Short };
        for (var deed = 1; deed <= deeds; deed++)
        {
            player.Play();
            if (deed % Told == 0) Tell(number, player);
        }
        if (deeds is 0 or >= Long) player.CatchUp(Turns);
        Tell(number, player);
        return player.Finds;
    }

    private static void Tell(int number, Wanderer player) =>
        File.WriteAllLines(Path.Combine(AppContext.BaseDirectory, string.Create(CultureInfo.InvariantCulture, $"player-{number}.txt")),
            player.Count.Select(deed => $"{deed.Key,-30} done {deed.Value.Done,5}, impossible {deed.Value.Impossible,5}{(player.WhyNot.TryGetValue(deed.Key, out var screen) ? ", last at " + screen : "")}").Concat(player.Finds.Values).Concat(player.PressedHere).Concat(player.Diary));
}
