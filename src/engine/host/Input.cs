using System.Numerics;

namespace Highmarch.Engine;

public enum TouchPhase { Began, Moved, Stationary, Ended, Canceled }

public readonly record struct Touch(int Id, TouchPhase Phase, Vector2 At, Vector2 Moved);

/// <summary>This frame's pointer, keys and touches. Points are canvas units with y from the bottom. Tests set them.</summary>
public sealed partial class Input
{
    readonly HashSet<GuiKey> keysDown = [];

    public Vector2 Pointer { get; set; }
    /// <summary>The button went down in this frame (0 primary, 1 secondary, 2 middle).</summary>
    public bool Down(int button = 0) => (DownBits & 1 << button) != 0;
    public bool Held(int button = 0) => (HeldBits & 1 << button) != 0;
    public bool Up(int button = 0) => (UpBits & 1 << button) != 0;
    /// <summary>Notches up in this frame.</summary>
    public float Wheel { get; set; }
    public List<Touch> Touches { get; } = [];
    public bool KeyDown(GuiKey key) => keysDown.Contains(key);
    public ISet<GuiKey> KeysDown => keysDown;

    public int DownBits { get; set; }
    public int HeldBits { get; set; }
    public int UpBits { get; set; }
}
