/*
 * Checks how scene music follows scene music by laying the game's clips over each other in memory
 * and measuring the sum. The constructor puts a stage with a Mixer as its sound service in place,
 * so that GameMain and SoundMgr play into it. Play drives a scene until the expected pieces have
 * begun and searches the mix for silence; the tests then go on from the state it leaves. The
 * mixer's time moves with Pass and the game's with Step, so a loop in which pieces are to end has
 * to call both.
 */
using System.Diagnostics;
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>What reaches the ear while piece follows piece, in the game's own way and as fast as it can be reckoned.</summary>
public sealed class HeardMusicTests : IDisposable
{
    private const float Look = 0.25f;       // seconds: when nobody plays, the game looks no more often whether a piece is over

    private readonly TestStage stage = new();
    private readonly Mixer mixer = new();

    public HeardMusicTests() => Stage.Current = new()
    {
        Services = new() { Settings = stage.Settings, Log = stage.Log, Files = stage.Files, Web = stage.Stage.Services.Web, Desktop = stage.Desktop, Sound = mixer },
    };

    public void Dispose() => stage.Dispose();

    [Fact]
    public void TheLandIsHeardSoftlyBetweenTwoSongs()
    {
        Play(GameMain.CITY_SCENCE_LEVEL, "ZqtM_Field_Loop", "WYX_forest_loop", "WYX_forest_loop", "WYX_forest_loop");
        // The land is measured from three seconds after its beginning, because the town's last
        // notes still ring over the start and would make it seem louder.
        var (town, land) = (mixer.Loudness(0, mixer.Begun[1].At), mixer.Loudness(mixer.Begun[1].At + 3, mixer.Seconds));
        Assert.InRange(town.Whole() - land.Whole(), 6, 10);
        Assert.InRange(town.Most(30) - town.Whole(), 0, 4);
    }

    [Fact]
    public void WhatNeverEndsBeginsAgainWhileItRings() => Play(GameMain.HERO_DESTINY_FLAME, "HeroHouse", "HeroHouse");

    [Fact]
    public void ASongGoesOnUntilTheNextIsReady()
    {
        Play(GameMain.CITY_SCENCE_LEVEL, "ZqtM_Field_Loop");
        GameMain.Instance.curScenceLevel = GameMain.WORLD_SCENCE_LEVEL;
        GameMain.Instance.RefreshSceneMusic();      // whose song nobody has heard yet
        Assert.Equal(0, mixer.Left);
        // Real waiting, up to 30 seconds, gives the new song time to get ready. The mixer's time
        // stands still here, so the old song can't run out by itself: the one that has left at the
        // end gave way to the new one.
        for (var time = Stopwatch.StartNew(); mixer.Begun.Count == 1 && time.Elapsed.TotalSeconds < 30; Thread.Sleep(5)) Stage.Current.Step(0.02f);
        Assert.Equal(("ZqtM_Map_Loop", 1), (mixer.Begun[^1].Name, mixer.Left));
    }

    [Fact]
    public void WhoComesBackBeforeTheNextSongIsReadyHearsTheSameOneGoOn()
    {
        Play(GameMain.CITY_SCENCE_LEVEL, "ZqtM_Field_Loop");
        foreach (var scene in (int[])[GameMain.WORLD_SCENCE_LEVEL, GameMain.CITY_SCENCE_LEVEL])
        {
            GameMain.Instance.curScenceLevel = scene;
            GameMain.Instance.RefreshSceneMusic();
        }
        // Asks for the song that was wanted for a moment, so that it can be ready during the
        // frames below. Without this the test could pass just because that song never came.
        Stage.Current.One<PlayedSounds>().Find("ZqtM_Map_Loop");
        for (var frame = 0; frame < 20; frame++, Thread.Sleep(5)) Stage.Current.Step(0.02f);
        Assert.Equal((1, 0), (mixer.Begun.Count, mixer.Left));
    }

    /// <summary>Also the last chord of the piece before.</summary>
    [Fact]
    public void WhoSwitchesTheMusicOffHearsNothingMore()
    {
        Play(GameMain.CITY_SCENCE_LEVEL, "ZqtM_Field_Loop", "WYX_forest_loop");
        SoundMgr.Instance.SetMusicEnable(false);
        Assert.Equal(0, mixer.Sounding);
        SoundMgr.Instance.SetMusicEnable(true);
        // One voice sounds again though no third piece has begun: the running song was taken up
        // where it paused, and the earlier one stays silent.
        Assert.Equal((1, 2), (mixer.Sounding, mixer.Begun.Count));
    }

    /// <summary>Until the last of these has begun; there must be no hole before it.</summary>
    private void Play(int scene, params string[] pieces)
    {
        var (stage, game) = (Stage.Current, GameMain.Instance);
        stage.Clock.Real = 100;
        // Fetched beforehand, so that loading takes no part in the timing and a hole can only come
        // from the way the pieces are joined.
        foreach (var piece in pieces) stage.One<PlayedSounds>().Find(piece);
        SoundMgr.Instance.StopMusic();
        stage.Step(1);              // music may play from here on
        game.curScenceLevel = scene;
        game.RefreshSceneMusic();
        while (mixer.Begun.Count < pieces.Length)
        {
            mixer.Pass(Look);
            stage.Step(Look);
            game.SwitchMusicLogic();
        }
        // The last piece begins at the very end of the loop. Three more seconds bring its start,
        // and the seam before it, into the range searched below.
        mixer.Pass(3);
        Assert.Equal(pieces, mixer.Begun.Select(piece => piece.Name));
        // Windows of 0.4 s begin every 0.2 s and so overlap by half; a silence across the edge of
        // one lies within its neighbour. They start at 1 s, which spares the first piece its quiet
        // opening.
        for (var at = 1f; at < mixer.Seconds - 1; at += 0.2f)
            Assert.True(mixer.Loudness(at, at + 0.4f).Most() > -50, $"A hole after {at} s; pieces begin at {string.Join(", ", mixer.Begun)}");
    }

    /// <summary>Lays all voices over each other.</summary>
    private sealed class Mixer : ISound
    {
        private const int Rate = 24000;

        /// <summary>
        /// The summed samples of the two channels. A clip is written in full when it begins, so
        /// they reach beyond the present moment.
        /// </summary>
        private readonly List<float> ones = [], others = [];
        /// <summary>
        /// The present, in samples of one channel.
        /// </summary>
        private int now;

        public List<(string Name, float At)> Begun { get; } = [];
        /// <summary>How many have given way.</summary>
        public int Left { get; private set; }
        /// <summary>How many are neither paused nor stopped.</summary>
        public int Sounding { get; private set; }
        public float Seconds => now / (float)Rate;

        public Voice Play(Clip clip, float volume, bool loop = false)
        {
            Begun.Add((clip.Name, Seconds));
            Sounding++;
            var at = now;
            foreach (var part in clip.Parts)
                for (var i = 0; i < part.Length; i += 2, at++)
                {
                    // Grows by a second of silence at a time, and only where a clip reaches past
                    // the end; what earlier clips left there stays and is added to.
                    if (at >= ones.Count)
                    {
                        ones.AddRange(new float[Rate]);
                        others.AddRange(new float[Rate]);
                    }
                    // Samples alternate between the channels, and the division brings 16-bit
                    // values to the range from -1 to 1. Overlapping clips add up without a limit.
                    ones[at] += part.Span[i] / 32768f;
                    others[at] += part.Span[i + 1] / 32768f;
                }
            // The voice counts as over when its ringing begins, so that the next piece can start
            // on top of it. A clip of 60 s that rings for 4 and begins at 10 s plays until 66 s,
            // while its samples go on to 70.
            return new Mixed(this, Seconds + clip.Seconds - clip.Rings);
        }

        /// <summary>
        /// The fraction of a sample is dropped; a look of 0.25 s is exactly 6000 samples.
        /// </summary>
        public void Pass(float seconds) => now += (int)(seconds * Rate);

        public Loudness Loudness(float from, float to)
        {
            var (heard, first, count) = (new Loudness(Rate), (int)(from * Rate), (int)((to - from) * Rate));
            heard.Hear([.. ones.Slice(first, count)], [.. others.Slice(first, count)]);
            return heard;
        }

        private sealed class Mixed(Mixer mixer, float end) : Voice
        {
            public override float Volume { get; set; }
            public override bool Playing => mixer.Seconds < end;
            public override void Pause(bool on) => mixer.Sounding += on ? -1 : 1;
            public override void Stop() => mixer.Sounding--;
            /// <summary>
            /// Giving way is only counted. Sounding stays as it is, for the voice was neither
            /// paused nor stopped.
            /// </summary>
            public override void Leave(float seconds) => mixer.Left++;
        }
    }
}
