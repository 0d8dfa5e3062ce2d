/*
 * Plays snow and fireworks through the ParticalEffectMgr singleton. Two clocks are in use: game
 * time in whole seconds, which tests set through GameMain, and the stage's frames, which let
 * particles and sounds happen. The constructor sets game time, registers a city scene, schedules
 * the festival 1000 s after Start and reports the city as the scene in front; tests then jump or
 * play on from there. Rockets are recognised by their sounds, snow by the rate of its particles.
 */
using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>Snow and fireworks over a city whose clock the test moves.</summary>
public sealed class SceneEffectTests : IDisposable
{
    private const long Start = 1_000_000;

    private readonly TestStage at = new();
    private readonly PaintedPictures painted = new();
    private readonly SceneObject city;

    public SceneEffectTests()
    {
        // The order matters: content and clock are ready before the scene is made, and the scene
        // is registered under its level before onScenceChanged names that level.
        ContentObjects.Prepare(at.Stage, painted.Find);
        GameMain.adjustUnixtime(Start);
        city = AddScene(GameMain.CITY_SCENCE_LEVEL);
        new SceneObject("0").Attach(city, Keep.Local);
        Effects.setFireworkStartTime(Start + 1000);
        Effects.init();
        Effects.onScenceChanged(GameMain.CITY_SCENCE_LEVEL);
    }

    private static ParticalEffectMgr Effects => ParticalEffectMgr.getInstance();

    public void Dispose()
    {
        painted.Dispose();
        at.Dispose();
    }

    private static SceneObject AddScene(int level)
    {
        var scene = new SceneObject("scene" + level);
        GameMain.Instance.AddMapCtrToDic(level, scene.Add<View>());
        return scene;
    }

    /// <summary>
    /// Needed because AddMapCtrToDic takes a controller for each level; it adds no behaviour.
    /// </summary>
    private sealed class View : GestureController;

    /// <summary>Plays to a second after the start; tells in which seconds rockets rose.</summary>
    private List<long> PlayTo(long second)
    {
        // The argument is a point in time after Start, not a duration, so a second that has
        // already passed gives an empty list.
        var rockets = new List<long>();
        while (GameMain.unixtime < Start + second)
        {
            GameMain.adjustUnixtime(GameMain.unixtime + 1);
            at.Sound.Played.Clear();
            // A second of game time gets only five frames, 0.1 s on the stage, which keeps the
            // long stretches short to run.
            for (var i = 0; i < 5; i++)
            {
                Effects.Update();
                at.Stage.Step(0.02f);
            }
            // Every sound played in this second counts as one rocket, so a second can be listed
            // more than once.
            rockets.AddRange(at.Sound.Played.Select(_ => GameMain.unixtime - Start));
        }
        return rockets;
    }

    private void JumpTo(long second) => GameMain.adjustUnixtime(Start + second);

    /// <summary>
    /// Null means that no snow object exists; 0 means that it exists but sheds no more flakes.
    /// </summary>
    private float? Flakes => at.Stage.Find("snow(Clone)")?.Get<Particles>()?.Rate;

    [Fact]
    public void SnowFallsForAMinuteInTheSceneInFront()
    {
        Effects.playEffect(1);
        Assert.Equal((10f, 25f, 17f), (Flakes, at.Stage.Find("snow(Clone)")!.LocalPosition.Y, at.Stage.Find("snow(Clone)")!.LocalPosition.Z));
        PlayTo(30);
        Effects.playEffect(1);   // a tap lengthens nothing
        AddScene(GameMain.FIELD_SCENCE_LEVEL);
        Effects.onScenceChanged(GameMain.FIELD_SCENCE_LEVEL);
        // The snow has to have moved to the new scene by now, or it would be destroyed together
        // with the city.
        city.Destroy();
        Assert.NotNull(at.Stage.Find("scene3/snow(Clone)"));
        PlayTo(60);
        Assert.Equal(10f, Flakes);
        PlayTo(61);
        // Sixty seconds after the first tap. Had the tap at 30 counted, the snow would fall until
        // 90.
        Assert.Equal(0f, Flakes);
        Effects.playEffect(1);
        Assert.Equal(10f, Flakes);
        // The scene that it falls on is unloaded: the next one has it back.
        at.Stage.Find("scene3")!.Destroy();
        AddScene(GameMain.WORLD_SCENCE_LEVEL);
        Effects.onScenceChanged(GameMain.WORLD_SCENCE_LEVEL);
        Assert.Equal(10f, Flakes);
    }

    [Fact]
    public void AChatFireworkLastsAMinute()
    {
        Effects.playEffect(3);
        // Five rockets rise in eight seconds: 2 3 5 6 8, then the same pattern again from 10.
        Assert.Equal([2, 3, 5, 6, 8, 10, 11, 13, 14, 16, 18], PlayTo(18));
        Assert.InRange(PlayTo(100)[^1], 58, 61);
    }

    // The series begins at 1000; a show each hour, the 25th lasts five minutes.
    [Theory]
    [InlineData(900, 1000, "")]
    [InlineData(999, 1070, "1002 .. 1060")]
    [InlineData(8230, 8300, "8232 .. 8260")]
    [InlineData(87410, 87800, "87412 .. 87700")]
    [InlineData(91000, 91200, "")]
    public void TheFestivalHasItsHours(long from, long to, string seen)
    {
        JumpTo(from);
        // After the jump the manager is set up anew, so it has to find out by itself whether a
        // show is running. At 8230 it joins the third show, begun at 1000 + 2 · 3600 = 8200,
        // halfway through its minute. The 25th begins at 87400 and ends at 87700, and 91000 would
        // be a 26th, which doesn't exist.
        Effects.init();
        var rockets = PlayTo(to);
        if (seen == "") Assert.Empty(rockets);
        else
        {
            var ends = seen.Split(" .. ").Select(s => long.Parse(s, CultureInfo.InvariantCulture)).ToArray();
            Assert.InRange(rockets[0], ends[0], ends[0] + 1);
            // Rockets come one or two seconds apart, so the last may rise shortly before the end.
            Assert.InRange(rockets[^1], ends[1] - 2, ends[1] + 1);
        }
    }

    [Fact]
    public void AShowThatWasHiddenComesBackAndOutlivesTheChatFirework()
    {
        JumpTo(960);
        // The chat firework lasts from 960 to 1020 and the festival show from 1000 to 1060, so
        // they overlap for 20 s.
        Effects.playEffect(3);
        PlayTo(1005);
        Assert.NotEmpty(PlayTo(1040));                // the chat's minute is over, the show is not
        Effects.SetAllEffectActive(false);
        Effects.onScenceChanged(GameMain.CAMPAIGNMAP_SCENE_LEVEL);
        Assert.Empty(PlayTo(1045));
        // Returning to the city is enough to bring the running show back; nothing switches the
        // effects on again.
        Effects.onScenceChanged(GameMain.CITY_SCENCE_LEVEL);
        Assert.NotEmpty(PlayTo(1050));
        Effects.SetAllEffectActive(false);            // and the next one shows as well
        // 4600 is 1000 + 3600, the start of the second show, which appears although the effects
        // were hidden before it.
        JumpTo(4600);
        Assert.NotEmpty(PlayTo(4610));
    }

    [Fact]
    public void SwitchedOffNothingBegins()
    {
        Effects.setEffectEnable(false);
        foreach (var type in (int[])[0, 1, 3]) Effects.playEffect(type);
        JumpTo(999);
        Assert.Empty(PlayTo(1010));
        // Null and not 0: while effects are off, the snow isn't even created.
        Assert.Null(Flakes);
    }
}
