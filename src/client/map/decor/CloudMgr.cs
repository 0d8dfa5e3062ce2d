using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Three large clouds that drift over the city. Each comes when it likes, and goes over the edge.</summary>
public sealed class CloudMgr : Component
{
    private const int MAX_CLOUD_CNT = 3;
    private const float MIN_SPEED = 0.005f, MAX_SPEED = 0.013f;

    /// <summary>The cloud from which all are copied; a copy grows by about 275.</summary>
    public SceneObject? cloudPrefab;
    /// <summary>Where they drift: x, and from the lower z up.</summary>
    public RectF range = new(-30, -26, 60, 52);

    private sealed class Cloud(SceneObject shape)
    {
        public SceneObject Shape => shape;
        /// <summary>In how many seconds the cloud shows.</summary>
        public float ActiveTime;
    }

    private readonly List<Cloud> clouds = [];
    private Vector2 cloudSpeed;
    private bool active;

    public static CloudMgr? Instance => Stage.Current.Has<CloudMgr>() is { Alive: true } one ? one : null;

    protected override void OnCreate() => Stage.Current.Set(this);

    public void init()
    {
        foreach (var cloud in clouds) cloud.Shape.Destroy();
        clouds.Clear();
        reset();
        for (var i = 0; i < MAX_CLOUD_CNT; i++)
            if (cloudPrefab?.Copy() is { } shape)
            {
                shape.Get<Sprite>()?.Picture = TextureMgr.Instance.LoadTexture("cloud", TextureType.EFFECT);
                clouds.Add(new(shape));
                Gather(clouds[^1]);
            }
    }

    /// <summary>Chooses another wind, in any direction, which moves all clouds.</summary>
    public void reset() => cloudSpeed = new(Wind(), Wind());

    private static float Wind() => Between(MIN_SPEED, MAX_SPEED) * (Random.Shared.Next(2) == 0 ? 1 : -1);
    private static float Between(float from, float to) => from + (to - from) * Random.Shared.NextSingle();

    /// <summary>Hides a cloud, and puts it on an edge from which the wind blows.</summary>
    private void Gather(Cloud cloud)
    {
        var shape = cloud.Shape;
        (cloud.ActiveTime, shape.Active) = (Between(5, 30), false);
        shape.LocalScale = new(Between(250, 300), shape.LocalScale.Y, Between(250, 300));
        shape.LocalAngles = new(0, Between(-30, 30), 0);
        var at = Random.Shared.Next(3) == 0
            ? new Vector2(cloudSpeed.X > 0 ? range.X : range.Right, Between(range.Y, range.Bottom))
            : new Vector2(Between(range.X, range.Right), cloudSpeed.Y > 0 ? range.Y : range.Bottom);
        shape.Position = shape.Position with { X = at.X, Z = at.Y };
    }

    /// <summary>One frame of the scene in front.</summary>
    public void UpdateAni()
    {
        foreach (var cloud in clouds)
        {
            var shape = cloud.Shape;
            if (!shape.Active)
            {
                if (active && (cloud.ActiveTime -= Stage.Current.Clock.Delta) <= 0)
                    (shape.Active, shape.Alpha) = (true, 1);
                continue;
            }
            shape.Position += new Vector3(cloudSpeed.X, 0, cloudSpeed.Y) * Stage.Current.Clock.Beat;
            if (shape.Position.X < range.X || shape.Position.X > range.Right || shape.Position.Z < range.Y || shape.Position.Z > range.Bottom) Gather(cloud);
        }
    }

    public bool isEnabled() => active;

    /// <summary>Off, those on their way can't be seen, but drift on.</summary>
    public void setEnable(bool on)
    {
        active = on;
        foreach (var cloud in clouds)
            if (cloud.Shape.Active) cloud.Shape.Alpha = on ? 1 : 0;
    }

    /// <summary>Clouds keep to their own range, whatever land is in front.</summary>
    public void setRange(RectF area) { }
}
