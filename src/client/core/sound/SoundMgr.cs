using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// One piece of music and short effects. It outlives all scenes, which is why the requests run on it too.
/// </summary>
public sealed partial class SoundMgr : Component
{
    internal const string MusicKey = "GAME_MUSIC", EffectKey = "GAME_SFX";

    /// <summary>Seconds between two looks whether another program plays music, and how long ours then waits.</summary>
    public float _PlayCheckCoolDown = 0.5f, _PlayDelay = 20;

    /// <summary>How many effects sound at a time: the next one takes the place of the oldest.</summary>
    public int effectPlayers = 8;

    /// <summary>Sounds that are missing are asked for in the bundle of sounds, and play when they come.</summary>
    public bool USE_OTA_TO_HANDLE_AUDIO;

    private Voice?[] effectPlayer = [];
    private int currentEffectPlayerIndex;
    private Voice? musicPlayer, lastPlayer;        // the last one may still ring, or fade
    private string _MusicPath = "", _LastOTAType = "", playing = "", coming = "";
    private bool loops, musicOn = true, effectsOn = true, _CanPlayMusic;
    private float musicVolume = 1, effectVolume = 1, _UpdateCoolDown;
    private double _LastPlayingTime;

    /// <summary>The scene's own; without one it is made on first use.</summary>
    public static SoundMgr Instance => KeptObject.Of<SoundMgr>();

    public AssetBundleManager_Deprecate? assetBundleManager { get; private set; }
    public void setAssetBundleManager(AssetBundleManager_Deprecate? bundles) => assetBundleManager = bundles;

    protected override void OnCreate()
    {
        var stage = Stage.Current;
        if (stage.Has<SoundMgr>() is { Alive: true } first && first != this)
        {
            Object.Destroy();
            return;
        }
        Object.Attach(stage.Kept, Keep.Local);
        stage.Set(this);
        effectPlayer = new Voice?[effectPlayers];
        SetMusicEnable(stage.Services.Settings.Get(MusicKey, 1) == 1);
        SetEffectEnable(stage.Services.Settings.Get(EffectKey, 1) == 1);
        _UpdateCoolDown = _PlayCheckCoolDown;
    }

    protected override void OnFrame()
    {
        if ((_UpdateCoolDown -= Stage.Current.Clock.Delta) < 0) UpdateCanPlayMusic();
        BeginAgain();
    }

    public void PlayEffect(string fileName, string otaType)
    {
        if (effectPlayer.Length == 0 || !effectsOn) return;
        var player = currentEffectPlayerIndex;
        effectPlayer[player]?.Leave(0.05f);
        effectPlayer[player] = null;
        Find(fileName, otaType, clip => effectPlayer[player] = Stage.Current.Services.Sound.Play(clip, effectsOn ? effectVolume : 0));
        currentEffectPlayerIndex = (currentEffectPlayerIndex + 1) % effectPlayer.Length;
    }

    /// <summary>PERF: a sound that nobody has heard yet is played in on another thread, which takes up to three frames.</summary>
    private void Find(string fileName, string otaType, Action<Clip> play)
    {
        var stage = Stage.Current;
        if (stage.Services.Sound.IsHeard && stage.One<PlayedSounds>().Prepare(fileName) is { } playing)
            playing.ContinueWith(_ => stage.Post(() => Take(fileName, otaType, play)), TaskScheduler.Default);
        else Take(fileName, otaType, play);
    }

    private void Take(string fileName, string otaType, Action<Clip> play)
    {
        if (TextureMgr.Instance.LoadAudio(fileName, otaType) is { } clip) play(clip);
        else if (USE_OTA_TO_HANDLE_AUDIO)
            assetBundleManager?.retrieveAsset(fileName, AssetBundleManager_Deprecate.ASSET_BUNDLE_AUDIO, false, (_, _, _, assets, _) =>
            {
                if (assets is [Clip late]) play(late);
            });
    }

    public void SetEffectEnable(bool on)
    {
        Stage.Current.Services.Settings.Set(EffectKey, on ? 1 : 0);
        effectsOn = on;
        SetVolumes();
    }

    public void SetEffectVolum(float volume)
    {
        effectVolume = volume;
        SetVolumes();
    }

    private void SetVolumes()
    {
        foreach (var player in effectPlayer) player?.Volume = effectsOn ? effectVolume : 0;
    }
}
