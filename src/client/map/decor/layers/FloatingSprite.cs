using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Drifts by itself. Each time it shows it draws its speed, its size and its picture anew.</summary>
public class FloatingSprite : Component
{
    /// <summary>In which direction it moves along the ground: x, and z.</summary>
    public Vector2 movingDir = Vector2.UnitX;
    public float minSpeed = 0.3f, maxSpeed = 0.5f, minScale = 1, maxScale = 1;
    /// <summary>Pictures from which one is drawn; none leaves the sprite's own.</summary>
    public List<ITexture> pictures = [];

    private Vector3 speed;

    protected override void OnEnable()
    {
        var way = Vector2.Normalize(movingDir) * Between(minSpeed, maxSpeed);
        speed = new(way.X, 0, way.Y);
        Object.LocalScale = new(Between(minScale, maxScale));
        if (pictures.Count > 0) Object.Get<Sprite>()?.Picture = pictures[Random.Shared.Next(pictures.Count)];
    }

    protected override void OnFrame() => Object.LocalPosition += speed * Object.Stage.Clock.Delta;

    private static float Between(float from, float to) => from + (to - from) * Random.Shared.NextSingle();
}

/// <summary>A floating thing with wings, which looks where it flies.</summary>
public sealed class WorldMapBird : FloatingSprite
{
    protected override void OnEnable()
    {
        base.OnEnable();
        Object.LocalAngles = new(0, -MathF.Atan2(movingDir.Y, movingDir.X) * 180 / MathF.PI, 0);
        Object.Get<Flipbook>()?.Resume();
    }
}
