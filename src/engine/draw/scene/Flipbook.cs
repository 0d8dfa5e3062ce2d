namespace Highmarch.Engine;

/// <summary>Pictures shown one after the other.</summary>
public sealed class FlipClip
{
    public string Name { get; set; } = "";
    public List<ITexture> Frames { get; set; } = [];
    /// <summary>Frames a second.</summary>
    public float Rate { get; set; } = 15;
    public bool Loop { get; set; } = true;
    /// <summary>Frames, counted from 0, that are told as they come up.</summary>
    public List<int> Marks { get; set; } = [];
}

/// <summary>A figure of several pictures: named clips, played from their first frame. A scale below 0 mirrors it.</summary>
public sealed class Flipbook : PictureRenderer, IAdvancing
{
    const float MissingLasts = 0.3f;

    FlipClip? clip;
    float time;
    int marked, plays;

    public List<FlipClip> Clips { get; set; } = [];
    /// <summary>The clip that begins when the object shows; empty begins none.</summary>
    public string Start { get; set; } = "";

    /// <summary>The clip that was played last.</summary>
    public string Clip { get; private set; } = "";
    public bool Playing { get; private set; }
    public int Frame { get; private set; }
    /// <summary>A clip that does not loop has shown its last frame.</summary>
    public event Action<string>? Ended;
    /// <summary>A marked frame comes up: once each, in order, also when a long frame jumps over several.</summary>
    public event Action<int>? Marked;

    /// <summary>Plays a clip from its first frame; a missing one ends after 0.3 seconds.</summary>
    public void Play(string name)
    {
        clip = Clips.Find(c => c.Name == name);
        if (clip == null) Object.Stage.Warn($"\"{Object.Name}\" has no pictures \"{name}\".");
        (Clip, Playing, Frame, time, marked) = (name, true, 0, 0, -1);
        plays++;
    }

    /// <summary>Goes on with the clip shown, or begins the start clip.</summary>
    public void Resume()
    {
        if (clip == null) Play(Start.Length > 0 || Clips.Count == 0 ? Start : Clips[0].Name);
        else Playing = true;
    }

    /// <summary>Stands still, at the first frame when asked.</summary>
    public void Stop(bool reset = false)
    {
        Playing = false;
        plays++;
        if (reset) (Frame, time, marked) = (0, 0, -1);
    }

    protected override void OnEnable()
    {
        if (Start.Length > 0) Play(Start);
    }

    void IAdvancing.Advance(float seconds)
    {
        if (!Playing || !On) return;
        time += seconds;
        var play = plays;
        var count = clip?.Frames.Count ?? 0;
        var at = clip == null ? -1 : (int)(time * clip.Rate);
        var last = clip is { Loop: false } ? Math.Min(at, count - 1) : at;
        while (count > 0 && clip?.Marks.Count > 0 && marked < last)
        {
            marked++;
            if (!clip.Marks.Contains(marked % count)) continue;
            Marked?.Invoke(marked % count);
            if (play != plays || !Alive) return;
        }
        if (count > 0) Frame = last % count;
        if (clip is { Loop: true } && count > 0 || clip != null && at < count || clip == null && time < MissingLasts) return;
        Playing = false;
        Ended?.Invoke(Clip);
    }

    public override ITexture? Shown => clip == null || clip.Frames.Count == 0 ? null : clip.Frames[Math.Min(Frame, clip.Frames.Count - 1)];
}
