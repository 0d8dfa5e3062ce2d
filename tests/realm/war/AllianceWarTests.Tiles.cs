using static Highmarch.Rules.Constant;

namespace Highmarch.Realm.Tests;

// Who takes which tile, and what is told of it.
public sealed partial class AllianceWarTests
{
    private async Task Battle(long until, Action<Field> look)
    {
        while (test.Realm.Now < until)
        {
            test.Clock.Pass(20);
            test.Realm.Beat();
            test.Realm.Do(turn => look(Field.Of(turn, Band)!));
            await Task.Yield();
        }
    }

    /// <summary>Allies of a player rally for it as well, so it is his enemy who shows it: an alliance with a greater number.</summary>
    [Fact]
    public async Task EitherSideTakesTheGreatWonder()
    {
        test.Realm.Do(turn =>
        {
            var enemy = Enumerable.Range(Band + 1, Bands.Count - Band).First(band => WarCalendar.Region(turn, band) == WarCalendar.Region(turn, Band));
            turn.File(War.File).Set(enemy, "forced", $"{Band}");
            turn.File(War.File).Set(Band, "forced", $"{enemy}");
        });
        await Deploy(2000);
        var times = await PassTo(war => war.frozenTime);
        var held = new HashSet<int>();
        await Battle(times.endTime - 30, field => held.Add(field.SideOf(field.Holder(WarLand.Number(40, 40)))));
        Assert.Equal(2, held.Count(side => side > 0));
    }

    /// <summary>His army would stand there as a guest, or turn back before a tile under protection.</summary>
    [Fact]
    public async Task NobodyElseTakesWhatAPlayerMarchesFor()
    {
        await Deploy(2000);
        await PassTo(war => war.frozenTime);
        var wanted = test.Realm.Do(turn =>
        {
            var field = Field.Of(turn, Band)!;
            var free = WarLand.Specials(field.Number).Append(WarLand.Number(41, 41)).Where(tile => field.Holder(tile) == 0).ToList();
            foreach (var tile in free)
                field.Send(WarMarch.New(field.FreeNumber(1), AvaMarchType.ATTACK, field.OutpostOf(1), tile, new Dictionary<int, long> { [Militia] = 10 }, 0, [], turn.Now, 9999));
            return free;
        });
        await Battle(test.Realm.Now + 1800, field => Assert.All(wanted, tile => Assert.Equal(0, field.Holder(tile))));
    }
}
