using Highmarch.Engine;

namespace Highmarch.Client;

// Music: remembered when it may not play yet.
public sealed partial class SoundMgr
{
    private const float Leaving = 1.5f;     // seconds in which a piece gives way to another

    public void PlaySplashMusic() => PlayMusic("ZqtM_Splash_Loop", false, TextureType.AUDIO);

    public void PlayMusic(string fileName, bool loop, string otaType)
    {
        (_MusicPath, loops, _LastOTAType) = (fileName, loop, otaType);
        PlayMusicInner();
    }

    public void StopMusic()
    {
        (_MusicPath, coming, loops) = ("", "", false);
        musicPlayer?.Leave(Leaving);
    }

    /// <summary>Whether a piece still plays, or waits for its turn: nothing else needs to begin. One that is missing counts as playing on.</summary>
    public bool IsMusicPlaying() => !musicOn || !_CanPlayMusic || loops || coming != "" || musicPlayer is null or { Playing: true };

    public void SetMusicEnable(bool on)
    {
        Stage.Current.Services.Settings.Set(MusicKey, on ? 1 : 0);
        musicOn = on;
        musicPlayer?.Volume = on ? musicVolume : 0;
        if (!on || playing == _MusicPath) musicPlayer?.Pause(!on);      // another scene's piece is not heard again
        if (on) PlayMusicInner();
        else lastPlayer?.Stop();
    }

    public void SetMusicVolum(float volume)
    {
        musicVolume = volume;
        if (musicOn) musicPlayer?.Volume = volume;
    }

    private void PlayMusicInner()
    {
        if (!_CanPlayMusic)
        {
            UpdateCanPlayMusic();
            return;
        }
        if (!musicOn) return;
        var piece = coming = playing == _MusicPath && musicPlayer is { Playing: true } ? "" : _MusicPath;
        if (_MusicPath == "") musicPlayer?.Leave(Leaving);
        if (piece == "") return;
        // A piece that is heard for the first time takes a moment: until then the last one goes on.
        Find(piece, _LastOTAType, clip =>
        {
            if (coming != piece || !musicOn) return;
            musicPlayer?.Leave(Leaving);
            (lastPlayer, musicPlayer) = (musicPlayer, Stage.Current.Services.Sound.Play(clip, musicVolume, loops && clip.Rings == 0));
            (playing, coming) = (piece, "");
        });
    }

    /// <summary>What shall go on for ever, but rings out, begins again while it rings.</summary>
    private void BeginAgain()
    {
        if (loops && musicOn && _CanPlayMusic && coming == "" && musicPlayer is { Playing: false }) PlayMusicInner();
    }

    /// <summary>Gives way to the music of other programs.</summary>
    private void UpdateCanPlayMusic()
    {
        _UpdateCoolDown = _PlayCheckCoolDown;
        var now = Stage.Current.Clock.Real;
        if (NativeCaller.IsOtherMusicPlaying())
        {
            _LastPlayingTime = now;
            if (_CanPlayMusic) musicPlayer?.Pause(true);
            _CanPlayMusic = false;
        }
        else if (!_CanPlayMusic && now > _LastPlayingTime + _PlayDelay)
        {
            _CanPlayMusic = true;
            if (playing == _MusicPath) musicPlayer?.Pause(false);
            PlayMusicInner();
        }
    }
}
