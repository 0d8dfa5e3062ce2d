using System.Numerics;

namespace Highmarch.Engine;

/// <summary>Looks at the stage from its object's place, flat or in perspective.</summary>
public sealed partial class Camera : Component
{
    public bool Flat { get; set; } = true;
    /// <summary>Half the visible height in units, for the flat projection.</summary>
    public float Size { get; set; } = 5;
    /// <summary>Degrees from bottom to top, for the perspective.</summary>
    public float FieldOfView { get; set; } = 60;
    /// <summary>Its part of the screen: 0 to 1, y from the bottom.</summary>
    public RectF View { get; set; } = new(0, 0, 1, 1);
    public int Order { get; set; }
    public uint Layers { get; set; } = uint.MaxValue;
    /// <summary>A second pose, used only for drawing and for conversions inside <see cref="Bend"/>.</summary>
    public CameraTilt? Tilt { get; set; }

    /// <summary>Conversions take the tilted pose until the result is disposed.</summary>
    public IDisposable Bend() => throw new NotImplementedException();
    /// <summary>Screen units with y from the bottom; z is the distance in front of the camera.</summary>
    public Vector3 ToScreen(Vector3 world) => throw new NotImplementedException();
    public Vector3 ToWorld(Vector3 screen) => throw new NotImplementedException();
    /// <summary>Origin and direction through a screen point.</summary>
    public (Vector3 From, Vector3 Along) Ray(Vector2 screen) => throw new NotImplementedException();
}

public sealed record CameraTilt(Vector3 Offset, Vector3 Angles, float FieldOfView);
