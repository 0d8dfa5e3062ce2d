namespace Highmarch.Engine;

/// <summary>
/// Plays named motions on its object and the parts below. A clip goes on while its object is hidden, for the game may
/// wait for its events; the start clip begins anew with each showing.
/// </summary>
public sealed class ClipPlayer : Component, IAdvancing
{
    const float MissingLasts = 0.3f;

    readonly List<TrackState> tracks = [];
    readonly List<MotionEvent> events = [];   // of the running clip, in order
    MotionClip? clip;
    float time, length;
    int sent, plays;
    int state, action, parameter;
    bool loop;

    /// <summary>Comes first; then the sheet, then the stage's.</summary>
    public List<MotionClip> Clips { get; set; } = [];
    public ClipSheet? Sheet { get; set; }
    /// <summary>The clip that begins when the object shows.</summary>
    public string Start { get; set; } = "";
    /// <summary>The start clip begins anywhere in its length, so that many objects do not move in step.</summary>
    public bool Anywhere { get; set; }
    public float Speed { get; set; } = 1;
    /// <summary>Which clip follows from the numbers; the first row that fits counts.</summary>
    public List<ClipState> States { get; set; } = [];

    /// <summary>The clip that was played last.</summary>
    public string Playing { get; private set; } = "";
    public bool Done { get; private set; } = true;
    /// <summary>A clip that does not loop has come to its end.</summary>
    public event Action<string>? Ended;

    /// <summary>The numbers "state", "action" and "parameter", from which the table chooses.</summary>
    public int Number(string name) => name switch { "state" => state, "action" => action, "parameter" => parameter, _ => 0 };

    public void SetNumber(string name, int value)
    {
        if (Number(name) == value) return;
        switch (name)
        {
            case "state": state = value; break;
            case "action": action = value; break;
            case "parameter": parameter = value; break;
            default: throw new ArgumentException($"A clip player has no number \"{name}\".");
        }
        foreach (var row in States)
        {
            if (!row.Fits(state, action, parameter)) continue;
            if (row.Clip != Playing || Done) Play(row.Clip);
            return;
        }
    }

    public MotionClip? Find(string name)
    {
        foreach (var own in Clips)
            if (own.Name == name) return own;
        return Sheet?.Find(name) ?? Object.Stage.Clips.Find(name);
    }

    /// <summary>
    /// Plays a clip from a time on; one that runs is dropped with its events. A missing clip ends, with the events that the
    /// game expects of it, after 0.3 seconds. It loops as the clip has it, unless told otherwise.
    /// </summary>
    public void Play(string name, float from = 0, bool? loops = null)
    {
        Stop(true);
        clip = Find(name);
        if (clip == null) Object.Stage.Warn($"\"{Object.Name}\" has no clip \"{name}\".");
        (Playing, Done, time, sent, loop) = (name, false, from, 0, loops ?? clip is { Loop: true });
        length = clip?.Seconds ?? 0;
        var still = clip == null || clip.Tracks.Count == 0 && length == 0;
        if (still) (length, loop) = (MissingLasts, false);
        events.Clear();
        if (clip != null) events.AddRange(clip.Events);
        if (Object.Stage.Clips.Find(name) is { } expected && expected != clip)
            foreach (var one in expected.Events)
                if (!events.Exists(e => e.Name == one.Name)) events.Add(new() { At = length, Name = one.Name });
        if (still) foreach (var i in Enumerable.Range(0, events.Count)) events[i] = new() { At = length, Name = events[i].Name };
        events.Sort((a, b) => a.At.CompareTo(b.At));
        while (sent < events.Count && events[sent].At < from) sent++;
        if (clip != null)
            foreach (var track in clip.Tracks)
                if (!track.Keys.IsEmpty && (track.On.Length == 0 ? Object : Object.Child(track.On)) is { } target) tracks.Add(new(track, target));
        Show();
    }

    /// <summary>Ends the clip where it is, or puts all parts back to where they rest. Its other events do not come.</summary>
    public void Stop(bool reset = false)
    {
        Done = true;
        plays++;
        if (!reset) return;
        foreach (var track in tracks) track.Leave();
        tracks.Clear();
    }

    /// <summary>Begins a clip with events even behind another scene: it would never begin otherwise, and the game would wait for its events for ever.</summary>
    protected override void OnCreate()
    {
        if (Enabled && !Object.Visible && Start.Length > 0 && Object.Stage.Clips.Find(Start) is { Events.Count: > 0 }) Play(Start);
    }

    protected override void OnEnable()
    {
        if (Start.Length > 0) Play(Start, Anywhere ? Random.Shared.NextSingle() * (Find(Start)?.Seconds ?? 0) : 0);
    }

    void IAdvancing.Advance(float seconds)
    {
        if (Done || !Enabled) return;
        time += seconds * Speed;
        var play = plays;
        while (true)
        {
            // A handler may play another clip or destroy the object: what is left of this one is dropped.
            while (sent < events.Count && events[sent].At <= time)
            {
                Object.Send(events[sent++].Name);
                if (play != plays || !Alive) return;
            }
            if (!loop || time < length || length <= 0) break;
            time = events.Count == 0 ? time % length : time - length;
            sent = 0;
        }
        Show();
        if (loop || time < length) return;
        Done = true;
        Ended?.Invoke(Playing);
    }

    void Show()
    {
        if (!Object.Visible && loop) return;
        foreach (var track in tracks) track.Show(Math.Min(time, length));
    }
}
