namespace Highmarch.Engine;

/// <summary>A named motion: tracks that move parts of an object, and events that tell the game where it stands.</summary>
public sealed class MotionClip
{
    public string Name { get; set; } = "";
    /// <summary>Seconds; 0 lasts as long as the last key or event.</summary>
    public float Length { get; set; }
    public bool Loop { get; set; }
    public List<MotionTrack> Tracks { get; set; } = [];
    public List<MotionEvent> Events { get; set; } = [];

    public float Seconds => Length > 0 ? Length : Math.Max(
        Tracks.Count == 0 ? 0 : Tracks.Max(t => t.Keys.End), Events.Count == 0 ? 0 : Events.Max(e => e.At));
}

/// <summary>Sent as a message to the components beside the player.</summary>
public sealed class MotionEvent
{
    public float At { get; set; }
    public string Name { get; set; } = "";
}

/// <summary>What a track changes: the place, angles and scale from where they rest, the others outright.</summary>
public enum MotionKind { Move, Turn, Scale, Alpha, Active, Picture }

public enum MotionEase { Linear, Smooth, Step }

/// <summary>One value of one object over time.</summary>
public sealed class MotionTrack
{
    /// <summary>The path from the player's object; empty for that object.</summary>
    public string On { get; set; } = "";
    public MotionKind Kind { get; set; }
    public MotionEase Ease { get; set; } = MotionEase.Smooth;
    public MotionKeys Keys { get; set; } = MotionKeys.None;
}
