/*
 * Drives the world boss through its controller, as messages from the server and commands of armies
 * would, and looks at what the figure, its mover and its blood bar make of it. Stand sends a
 * message, refreshes the map and steps the stage once, which gives a test its figure; what follows
 * mostly needs another step before it shows. The figure hangs on the map object made for the test,
 * while the controller is reached through a static instance. Further tests cover the bars on the
 * screen and the herald.
 */
using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>The great beast's figure on the map, and what hangs over it.</summary>
public sealed class WorldBossFigureTests : NewsTest
{
    private readonly SceneObject map;

    public WorldBossFigureTests() => map = new("map");

    private static WorldBossController Bosses => WorldBossController.instance;

    /// <summary>
    /// Brings the beast to tile 5, 6 and returns its parts. The message alone makes no figure:
    /// RefreshBossObj builds it for the map, and the step lets its components run. The figure is
    /// then found under the key "5_6", made of its tile.
    /// </summary>
    private (SceneObject Figure, KillSelf Mover, WorldBossBlood Blood) Stand(int status = 1, int direction = 4)
    {
        Bosses.OnBossSocketMsgReceive(new PBMsgWorldBossSocket { bossId = 31, xCoord = 5, yCoord = 6, blood = 5000, status = status, direction = direction });
        Bosses.RefreshBossObj(map, new(0, 0, 2, 2), 5, 6);
        Stage.Step(0.02f);
        var figure = Bosses.GetBossObjDic()["5_6"];
        return (figure, figure.Get<KillSelf>()!, figure.Child("blood")!.Get<WorldBossBlood>()!);
    }

    [Fact]
    public void ItStandsWhereItIsKnownAndGoesWithTheMap()
    {
        // No message has come yet, so a refresh must leave the list empty.
        Bosses.RefreshBossObj(map, new(0, 0, 2, 2), 5, 6);
        Assert.Empty(Bosses.GetBossObjDic());
        var (figure, mover, blood) = Stand(2);
        // Status 2 is the angry one, and blood of 5000 fills half the bar.
        Assert.Equal(("angry", 0.5f, true, false, (5, 6)), (mover.Mood, blood.progress, blood.fenNu, blood.xuRuo, mover.Tile));
        Assert.Equal(1, Stage.Current.Services.Settings.Get(WorldBossController.KeyOf(31, "_fly"), 0));
        Assert.Equal(("5_6", null), (Bosses.GetWorldBossTranform(5, 2), Bosses.GetWorldBossTranform(5, 1)));
        map.Destroy();
        Stage.Step(0.02f);
        var again = new SceneObject("map");
        // The old figure went with its map, though its key may still be known; the refresh has to
        // put a living one under the same key.
        Bosses.RefreshBossObj(again, new(0, 0, 2, 2), 5, 6);        // another scene was in front meanwhile
        Assert.False(figure.Alive);
        Assert.True(Bosses.GetBossObjDic()["5_6"].Alive);
    }

    /// <summary>Commands, each with what shows of the last one: the side that was hit, and whose arrows burn.</summary>
    [Fact]
    public void ItSuffersAsItIsTold()
    {
        // The rows share one mover, so their order counts: the third sends 102 after 101 and must
        // still show 101, and the action 2 behind it puts out both fires. For a blow, skin -1
        // lights both, 1 the second, and 0 or the unknown 7 the first. A shown value of -1 means
        // that it is not checked.
        var (_, mover, _) = Stand();
        foreach (var (action, parameter, skin, shown, fire, other) in new[]
        {
            (1, 102, -1, 102, true, true), (1, 101, -1, 101, true, true), (1, 102, -1, 101, true, true),       // a blow in the face counts more
            (2, 50, -1, -1, false, false), (1, 101, 1, 101, false, true), (2, 50, 1, -1, false, false), (1, 101, 0, 101, true, false), (1, 101, 7, 101, true, false),
        })
        {
            Bosses.SetBossState("5_6_1", 1, action, parameter, skin);
            Stage.Step(0.02f);
            Assert.Equal((fire, other), (mover.beijiFire, mover.beijiFire_Trojan));
            if (shown >= 0) Assert.Equal(shown, mover.Shown);
        }
    }

    [Fact]
    public void ItTurnsOnceAndLeaves()
    {
        var (figure, mover, _) = Stand(direction: 4);
        // A turn of 360 degrees changes nothing, so the vector is not applied, and its X of 5 must
        // not reach the figure.
        mover.SetBossRotation(new Vector3(5, 360, 0));
        Assert.Equal(0, figure.LocalAngles.X);          // it looks there already
        // Both fields are orders that the mover takes up in the next step: 90 becomes its angle
        // and 3 the mood "weak".
        mover.rotachange = 90;
        mover.statechange = 3;
        Stage.Step(0.02f);
        Assert.Equal((90f, "weak"), (figure.LocalAngles.Y, mover.Mood));
        // Status 4 takes the figure away, which shows after the next step.
        Bosses.OnBossSocketMsgReceive(new PBMsgWorldBossSocket { bossId = 31, xCoord = 5, yCoord = 6, status = 4, direction = 4 });
        Stage.Step(0.02f);
        Assert.False(figure.Alive);
    }

    /// <summary>Armies that come too late, or turn home, command its figure, too.</summary>
    [Fact]
    public void OnceDeadItLiesStill()
    {
        var (_, mover, _) = Stand();
        Bosses.OnBossSocketMsgReceive(new PBMsgWorldBossSocket { bossId = 31, xCoord = 5, yCoord = 6, status = 0, direction = 4 });
        // Status 0 has made it dead before this; the idle order has to bounce off, or a corpse
        // would stand up.
        Bosses.SetBossState(5, 6, 1, Constant.WorldBOssAnimationAction.idle, 101, 0);
        Assert.Equal(Constant.WorldBOssAnimationAction.dead, mover.action);
    }

    [Fact]
    public void ARingAsksForATapUntilTheFirstAttack()
    {
        var (_, _, blood) = Stand();
        Assert.Equal((false, true), (blood.bossSelect, blood.bossUnSelect));
        Bosses.SelectBoss();
        Assert.Equal((true, false), (blood.bossSelect, blood.bossUnSelect));
        Bosses.UnSelectBoss();
        Assert.Equal((false, true), (blood.bossSelect, blood.bossUnSelect));
        // From here on neither ring shows, and a later SelectBoss must not bring one back.
        Bosses.HideBossSelect();
        Bosses.SelectBoss();
        Assert.Equal((false, false), (blood.bossSelect, blood.bossUnSelect));
    }

    [Fact]
    public void BarsOnTheScreenFollow()
    {
        Stand();
        var bars = new SceneObject("bars").Add<WorldBossBloodController>();
        // Without cameras and a bar to show, the call has to return quietly.
        bars.UpdateBlood();          // nobody sees them yet
        (bars.uiCamera, bars.bloodPre) = (new SceneObject("ui").Add<Camera>(), new("bar"));
        bars.SetMainCamera(new SceneObject("eye").Add<Camera>());
        // The text is looked for in a child of the bar, so the label must hang there before the
        // first update.
        var label = new SceneObject("Label");
        label.Add<Caption>();
        label.Attach(bars.bloodPre, Keep.Local);
        bars.UpdateBlood();
        // A second update must reuse the bar: two of them would fail Assert.Single below.
        bars.UpdateBlood();
        Assert.Equal("50%", Assert.Single(bars.uiCamera.Object.Children).Child("Label")!.Get<Caption>()!.Text);
    }

    /// <summary>He flies once for each beast, until the player has seen it on the map.</summary>
    [Fact]
    public void AHeraldTellsOfIt()
    {
        var herald = new SceneObject("herald") { Active = false };
        var flies = new SceneObject("sky").Add<BossFlyController>();
        flies.tp = herald;
        // No beast is known yet, so the herald stays hidden.
        Stage.Step(0.02f);
        Assert.False(herald.Active);
        Bosses.OnBossSocketMsgReceive(new PBMsgWorldBossSocket { bossId = 31, xCoord = 5, yCoord = 6, blood = 5000, status = 1 });
        Play(2);
        var there = herald.LocalPosition;
        Play(0.5f);
        Assert.True(herald.Active);
        Assert.NotEqual(there, herald.LocalPosition);
        Stage.Window = new(-533, 0, 1706, 960);
        Play(8);                                                // he rests where no window shows him, wherever the city is dragged to
        Assert.True(MathF.Abs(herald.LocalPosition.X) > 45);
        // Showing the beast on the map counts as having seen it, and ends the flight.
        Bosses.RefreshBossObj(map, new(0, 0, 2, 2), 5, 6);
        Play(0.1f);
        Assert.False(herald.Active);

        void Play(float seconds)
        {
            for (var time = 0f; time < seconds; time += 0.05f) Stage.Step(0.05f);
        }
    }
}
