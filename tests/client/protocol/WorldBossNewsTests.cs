/*
 * Checks that WorldBossController keeps its record of the monsters, and their figures in the
 * scene, in step with two sources: the whole list the server answers with, and news of single
 * monsters through BattleInfoHandler. Push and the faked list feed the controller, Figure puts a
 * figure where it will look for one, and Known reads back what it holds. The controller is one
 * shared instance, so a test tells it of a monster before asking about it. Everything stands at y
 * = 2.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>The monsters of the world map, by their list and one by one.</summary>
public sealed class WorldBossNewsTests : NewsTest
{
    private static WorldBossController Bosses => WorldBossController.instance;

    /// <summary>
    /// Range takes a start and a count, so the defaults look at tiles 1 to 5. OfType drops the
    /// tiles that give null, which makes an empty string mean that no monster is known there.
    /// </summary>
    private static string Known(int firstX = 1, int lastX = 5) =>
        string.Join(' ', Enumerable
            .Range(firstX, lastX)
            .Select(x => Bosses.GetWorldBossInfo(x, 2))
            .OfType<PBMsgWorldBossSocket>()
            .Select(boss => $"{boss.xCoord}:{boss.status}:{boss.blood}"));

    private static PBMsgWorldBossInfo.PBMsgWorldBoss Boss(int x, int blood = 10000) => new() { bossId = x + 100, xCoord = x, yCoord = 2, blood = blood, status = 1, direction = 4 };

    private static void Push(int x, int status, int blood = 0, int direction = 4) =>
        new BattleInfoHandler().Handle(In(new battleInfo
        {
            type = BattleInfoHandler.BATTLE_TYPE_BOSS,
            msg = In(new PBMsgWorldBossSocket { bossId = x + 100, xCoord = x, yCoord = 2, status = status, blood = blood, direction = direction }),
        }));

    /// <summary>As the map makes it.</summary>
    private static (SceneObject Figure, KillSelf Mover, WorldBossBlood Blood) Figure(int x)
    {
        // The holder is shared by the figures of a test. The figure's name, such as 3_2, is also
        // its key in the controller's dictionary; under another key the news for that tile would
        // not reach it.
        var holder = Highmarch.Engine.Stage.Current.Find("WorldBossListObj") ?? new SceneObject("WorldBossListObj");
        var figure = new SceneObject($"{x}_2");
        figure.Attach(holder, Keep.Local);
        var blood = new SceneObject("blood");
        blood.Attach(figure, Keep.Local);
        Bosses.GetBossObjDic()[figure.Name] = figure;
        return (figure, figure.Add<KillSelf>(), blood.Add<WorldBossBlood>());
    }

    [Fact]
    public void WhoIsNotInTheListHasLeft()
    {
        Server.Messages["getWorldBossList.php"] = new PBMsgWorldBossInfo
        {
            bossList = { Boss(1), Boss(2, 300), Boss(2, 200) },     // the last one for a tile counts
            marchList = { new() { marchId = 7, marchType = 4, toX = 1 }, new() { marchId = 7, marchType = 21, toX = 2 } },
        };
        // The third monster must be known and have its figure before the list comes, because its
        // absence from the list is what sends it away.
        Push(3, 1);
        var (_, gone, _) = Figure(3);
        Bosses.GetWorldBossList();
        Settle();
        Assert.Equal("1:1:10000 2:1:200", Known());
        Assert.Equal((21, 2), (RallyBossMarchController.instance.getMarch(7)!.marchType, RallyBossMarchController.instance.getMarch(7)!.toX));
        Assert.Equal((4, 4), (gone.state, gone.action));

        // An answer without monsters empties the record.
        Bosses.getWorldBossListOkfunction(new());
        Assert.Equal("", Known());
    }

    [Fact]
    public void AListWithoutDataTakesTheFiguresAway()
    {
        Push(1, 1);
        Bosses.OkMsgGetWorldBossList(null);     // the map has never shown one
        Assert.False(Bosses.isWorldBoss(1, 2));
        // The second round has a figure: here it is destroyed and leaves the dictionary, while one
        // missing from a list with data is only set to state 4.
        Push(1, 1);
        var (figure, _, _) = Figure(1);
        Bosses.OkMsgGetWorldBossList(null);
        Assert.Equal((false, false, 0), (Bosses.isWorldBoss(1, 2), figure.Alive, Bosses.GetBossObjDic().Count));
    }

    [Fact]
    public void FiguresFollowTheNews()
    {
        Push(1, 4);     // also one who has left is new
        Assert.Equal((true, 0), (Bosses.isWorldBoss(1, 2), Bosses.GetCurBossId()));
        var (figure, mover, blood) = Figure(1);
        // Direction 6 turns the figure to 90 degrees, and 0.745 is 1 - 2550 / 10000, so progress
        // grows as blood falls. Status 2 also makes 101, which is x + 100, the current monster.
        Push(1, 2, 2550, 6);
        Assert.Equal((2, 90f, 101), (mover.state, figure.LocalAngles.Y, Bosses.GetCurBossId()));
        Assert.Equal(0.745f, blood.progress, 4);
        Push(1, 0);
        Assert.Equal((0, true, 0), (mover.action, Bosses.isWorldBoss(1, 2), Bosses.GetCurBossId()));
        // Now the monster is already known, so status 4 removes it, unlike the first push above.
        Push(1, 4);
        Assert.Equal((4, 4, false), (mover.state, mover.action, Bosses.isWorldBoss(1, 2)));
        Push(1, 1, 50);
        Assert.Equal("1:1:50", Known());
    }
}
