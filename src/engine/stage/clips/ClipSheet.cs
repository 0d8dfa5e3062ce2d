namespace Highmarch.Engine;

/// <summary>
/// Clips by name. The stage's own sheet also names the events that the game waits for: a player whose clip is missing, or
/// lacks one of them, sends them all the same, for some of them end a block on all input.
/// </summary>
public sealed class ClipSheet
{
    public List<MotionClip> Clips { get; set; } = [];

    public MotionClip? Find(string name)
    {
        foreach (var clip in Clips)
            if (clip.Name == name) return clip;
        return null;
    }

    /// <summary>Tells which events a clip must send.</summary>
    public void Expect(string clip, params string[] events)
    {
        var known = Find(clip);
        if (known == null) Clips.Add(known = new() { Name = clip });
        foreach (var name in events)
            if (!known.Events.Exists(e => e.Name == name)) known.Events.Add(new() { At = known.Seconds, Name = name });
    }
}
