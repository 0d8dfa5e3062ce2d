/*
 * Checks which pieces the game chooses, by name alone and without real sound. A test sets the
 * scene and calls RefreshSceneMusic for the first piece; Heard then ends piece after piece and
 * lets SwitchMusicLogic choose the next. The order is read from the list of played names that the
 * stage's sound keeps.
 */
namespace Highmarch.Client.Tests;

public sealed class MusicTests : IDisposable
{
    private readonly TestStage stage = new();

    public MusicTests()
    {
        stage.Stage.Clock.Real = 100;       // long after the start: music may play
        SoundMgr.Instance.PlaySplashMusic();
        // The splash music is no part of what the tests expect, so the list starts empty.
        stage.Sound.Played.Clear();
    }

    public void Dispose() => stage.Dispose();

    /// <summary>What is heard when piece after piece ends.</summary>
    private string Heard(int pieces)
    {
        // Counts from 1 because RefreshSceneMusic has already begun the first piece: Heard(7) ends
        // six.
        for (var i = 1; i < pieces; i++)
        {
            stage.Sound.EndAll();
            GameMain.Instance.SwitchMusicLogic();
        }
        return string.Join(' ', stage.Sound.Played);
    }

    [Fact]
    public void TheWoodsTakeTurnsWithTheCity()
    {
        GameMain.Instance.curScenceLevel = GameMain.CITY_SCENCE_LEVEL;
        GameMain.Instance.RefreshSceneMusic();
        // The number of forest loops varies, but seven names always fit: 1+3+1+2 or 1+4+1+1.
        Assert.Matches("^ZqtM_Field_Loop( WYX_forest_loop){3,4} ZqtM_Field_Loop( WYX_forest_loop){1,2}$", Heard(7));
    }

    [Fact]
    public void TheDesertHasItsOwnAir()
    {
        GameMain.Instance.curScenceLevel = GameMain.AVA_MINIMAP_LEVEL;
        GameMain.Instance.RefreshSceneMusic();
        Assert.Equal("wyx_desertmap_music_final" + string.Concat(Enumerable.Repeat(" wyx_desertmap_ambient_final", 4)) + " wyx_desertmap_music_final", Heard(6));
    }

    [Fact]
    public void NothingNewBeginsWhileMusicPlays()
    {
        GameMain.Instance.curScenceLevel = GameMain.WORLD_SCENCE_LEVEL;
        GameMain.Instance.RefreshSceneMusic();
        GameMain.Instance.RefreshSceneMusic();
        GameMain.Instance.SwitchMusicLogic();
        Assert.Equal("ZqtM_Map_Loop", Assert.Single(stage.Sound.Played));
    }

    [Fact]
    public void EffectsCanBeSwitchedOff()
    {
        SoundMgr.Instance.PlayOpenBuildMenu(0);
        SoundMgr.Instance.PlayOpenBuildMenu(6);
        SoundMgr.Instance.SetEffectEnable(false);
        SoundMgr.Instance.PlaySoundOnSelectTroop(1);
        Assert.Equal("open_castle", Assert.Single(stage.Sound.Played));
        // The default of 1 makes a setting that was never written fail here.
        Assert.Equal(0, stage.Settings.Get("GAME_SFX", 1));
    }

    [Fact]
    public void MusicWaitsForItsTurnAfterTheStart()
    {
        using var young = new TestStage();
        young.Stage.Clock.Real = 5;
        SoundMgr.Instance.PlaySplashMusic();
        Assert.Empty(young.Sound.Played);
        young.Stage.Clock.Real = 21;
        // The splash music was asked for just once, at 5 s; that request is kept and served by a
        // later step.
        young.Stage.Step(0.6f);
        Assert.Equal("ZqtM_Splash_Loop", Assert.Single(young.Sound.Played));
    }
}
