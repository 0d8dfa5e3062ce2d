using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Plays a sound again and again while its object is to be seen.</summary>
public sealed class SoundWhileShown : Component
{
    public string sound = "", category = TextureType.AUDIO_HERO;
    /// <summary>The seconds from one beginning of the sound to the next.</summary>
    public float every = 3;

    protected override void OnEnable() => Every(0, every, Play);
    protected override void OnDisable() => Cancel(Play);

    private void Play() => SoundMgr.Instance.PlayEffect(sound, category);
}
