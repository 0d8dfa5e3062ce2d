using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Shadows of clouds, and birds, over whatever part of the map is seen. Each layer has its height and a fixed number of things: what
/// leaves the window around the camera comes in again elsewhere. Higher layers pass faster when the map is dragged.
/// </summary>
public sealed class FloatingLayerMgr : Component
{
    /// <summary>Things of one kind, at one height.</summary>
    public sealed class Layer
    {
        /// <summary>The thing from which all things of the layer are copied.</summary>
        public SceneObject? sprite;
        public float height, camMoveSpeed;
        public PositionAllocator allocator = new RandomPositionAllocator();
        internal readonly List<SceneObject> Sprites = [];
    }

    public List<Layer> layers = [];
    /// <summary>The window's sides, and those of its middle, into which nothing may jump.</summary>
    public Vector2 outerSize = new(64, 64), innerSize = new(40, 40);

    private Vector3 seen;

    public Camera? curCamera { get; set; }

    /// <summary>The corner from which places in the window are counted.</summary>
    private Vector2 Corner => curCamera is { Alive: true } camera ? new Vector2(camera.Object.Position.X, camera.Object.Position.Z) - outerSize / 2 : default;

    protected override void OnEnable()
    {
        if (curCamera is not { Alive: true } camera) return;
        seen = camera.Object.Position;
        foreach (var layer in layers)
        {
            layer.allocator.Init(outerSize, innerSize);
            layer.allocator.Reset();
            for (var i = 0; i < layer.allocator.MaxCount; i++)
                if (layer.sprite?.Copy(Object) is { } made)
                {
                    layer.Sprites.Add(made);
                    Place(layer, made, isRespawn: false);
                }
        }
    }

    protected override void OnDisable()
    {
        foreach (var layer in layers)
        {
            foreach (var sprite in layer.Sprites) sprite.Destroy();
            layer.Sprites.Clear();
        }
    }

    protected override void OnFrame()
    {
        if (curCamera is not { Alive: true } camera) return;
        var way = seen - camera.Object.Position;
        seen = camera.Object.Position;
        foreach (var layer in layers)
        {
            layer.allocator.Reset();
            layer.allocator.SetCameraMovement(new(way.X, way.Z));
            foreach (var sprite in layer.Sprites)
            {
                sprite.Position += way with { Y = 0 } * layer.camMoveSpeed;
                var at = new Vector2(sprite.Position.X, sprite.Position.Z) - Corner;
                if (at.X >= 0 && at.Y >= 0 && at.X < outerSize.X && at.Y < outerSize.Y) layer.allocator.Add(at);
                else sprite.Active = false;
            }
            foreach (var sprite in layer.Sprites)
                if (!sprite.Active) Place(layer, sprite, isRespawn: true);
        }
    }

    private void Place(Layer layer, SceneObject sprite, bool isRespawn)
    {
        var at = Corner + layer.allocator.New(isRespawn);
        sprite.Position = new(at.X, TileFrame.Ground + layer.height, at.Y);
        sprite.Active = true;
    }
}
