using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Tilts the map's camera for the player's eyes. The game reckons in the plain pose, and in this one inside <see cref="Camera.Bend"/>.</summary>
public sealed class WorldMapCamSwitch : Component
{
    public float m_offsetX = -48.6f, m_offsetY = 19, m_offsetZ = -47;
    public float m_rotX = 35, m_rotY = 45, m_rotZ;

    private float size = 7;

    /// <summary>The map's zoom: a narrow view is a near one.</summary>
    public float m_size
    {
        get => size;
        set
        {
            if (size == value) return;
            size = value;
            Tilt();
        }
    }

    protected override void OnCreate() => Tilt();

    private void Tilt() => Object.Get<Camera>()?.Tilt = new(new Vector3(m_offsetX, m_offsetY, m_offsetZ), new(m_rotX, m_rotY, m_rotZ), size);
}
