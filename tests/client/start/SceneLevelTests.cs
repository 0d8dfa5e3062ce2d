/*
 * Checks which scenes stay loaded, which one is active and whether touch is free again after a
 * journey. Build lays out a small prefab for each scene that shall exist, Enter or one of the
 * game's own journeys asks for a level, and the loaded GivenScene reports itself to
 * GameMain.onLevelLoaded. Loading and animations need frames, so nothing can be expected right
 * after a call; Enter runs three frames and Play as many as its seconds need.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>One scene is in front; the others wait behind it, or make room.</summary>
public sealed class SceneLevelTests : MenuTest
{
    private static readonly (int Level, string Name)[] Scenes =
    [
        (2, "City"), (3, "Fields"), (4, "Map"), (5, "CampaignMap"), (6, "ChapterMap"), (7, "HeroExplore"), (8, "AllianceBoss"), (9, "AvaMap"), (10, "MistExpedition"),
    ];

    private static GameMain game => GameMain.Instance;

    private void Build(params int[] levels)
    {
        foreach (var (level, name) in Scenes)
            Files["Prefabs/scenes/" + name] = levels.Contains(level) ? $"""<object name="{level}"><GivenScene Level="{level}"/></object>""" : null;
        // Objects that were loaded before would otherwise hide the prefabs just written or taken
        // away.
        Stage.Objects.Forget();
    }

    private void Enter(int level)
    {
        game.loadLevel(level);
        for (var i = 0; i < 3; i++) Player.Frame();
    }

    /// <summary>
    /// Prefabs are named after their level, so the scenes at the top can be told by name. The
    /// result follows the order of the table above, not that of the visits.
    /// </summary>
    private string Loaded => string.Join(' ', Scenes.Where(scene => Stage.Top.Any(top => top.Name == scene.Level.ToString())).Select(scene => scene.Level));

    /// <summary>
    /// Each row gives the visits and what is still loaded after them. City, fields and map stay
    /// together, but entering 5 after them leaves 5 alone; 7 stays loaded behind the city.
    /// </summary>
    [Theory]
    [InlineData("2 3 4", "2 3 4")]
    [InlineData("2 3 4 5", "5")]
    [InlineData("2 5 2", "2")]
    [InlineData("2 5 6", "6")]
    [InlineData("2 5 6 5", "5")]
    [InlineData("2 5 8 5", "5")]
    [InlineData("2 3 9", "2 3 9")]
    [InlineData("2 3 10", "10")]
    [InlineData("2 7 2", "2 7")]
    public void DistantScenesMakeRoom(string way, string loaded)
    {
        Build([.. Scenes.Select(scene => scene.Level)]);
        foreach (var level in way.Split(' ')) Enter(int.Parse(level));
        // Only the last digit is compared, since way is read character by character: level 10 ends
        // in '0', and 10 % 10 is 0 as well.
        Assert.Equal((loaded, way[^1] - '0'), (Loaded, game.getScenceLevel() % 10));
        // Single also demands that no second scene is active.
        Assert.Equal(way[^1] == '0' ? "10" : way[^1..], Stage.Top.Single(top => top.Active && top.Get<GivenScene>() != null).Name);
    }

    /// <summary>The animations that cover a long way go on by their marks.</summary>
    [Fact]
    public void LongWaysEndInTheirScenes()
    {
        Build(2, 9, 10);
        Enter(2);
        game.GotoMistExpeditionScene();
        Assert.True(game.TouchForbidden && game.ForceTouchForbidden);
        Play(3);
        Assert.Equal((10, false, false), (game.getScenceLevel(), game.TouchForbidden, game.ForceTouchForbidden));

        game.ExitMistExpeditionScene();
        Play(3);
        Assert.Equal((2, false, false), (game.getScenceLevel(), game.TouchForbidden, game.ForceTouchForbidden));

        game.LoadAVAAnimation();
        game.LoadAVAAnimation();
        // The second call came while the first journey was under way and must not lay another
        // picture over it.
        Assert.Single(Stage.Top, top => top.Name == "Loading_ava");
        Play(3);
        Assert.Equal(9, game.getScenceLevel());
        Forgive();      // the mist's own overlay is not there yet
    }

    /// <summary>A scene that was long in coming doesn't call anybody back who has changed his mind.</summary>
    [Fact]
    public void WhoStaysIsNotCalledAway()
    {
        Build(2, 3, 4);
        Enter(2);
        // No frame runs after this call, so the map is still on its way when the city is asked for
        // again.
        game.loadLevel(4);
        Enter(2);
        // Gives the map a second in which it could arrive and wrongly come to the front.
        Play(1);
        Assert.Equal(2, game.getScenceLevel());
        Enter(4);
        Assert.Equal(4, game.getScenceLevel());
    }

    private void Play(float seconds)
    {
        for (var i = 0; i < seconds / 0.02f; i++) Player.Frame();
    }

    /// <summary>Nobody may be locked up behind a picture that covers the way to nowhere.</summary>
    [Fact]
    public void AWayToAMissingSceneIsNotBegun()
    {
        Build(2);
        Enter(2);
        // None of the four destinations has a prefab, so each call has to give up without leaving
        // a lock behind.
        foreach (var go in (Action[])[game.GotoCampaignScene, game.LoadAVAAnimation, game.GotoMistExpeditionScene, () => game.gotoMap(3, 4)]) go();
        for (var i = 0; i < 100; i++) Player.Frame();
        Assert.Equal((2, false, false, false), (game.getScenceLevel(), game.NotDrawMenu, game.TouchForbidden, game.ForceTouchForbidden));
        Assert.True(Stage.Top.Single(top => top.Get<GivenScene>() != null).Active);
    }
}

/// <summary>
/// The root of each scene built here. Its Level comes from the prefab's attribute and has to be set
/// before OnStart, which hands it to the game's own routine for a finished load.
/// </summary>
public sealed class GivenScene : GestureController
{
    public int Level { get; set; }

    protected override void OnStart() => Run(GameMain.Instance.onLevelLoaded(Level, this));
}
