using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A fire in four stages, each a child of its own: slight, great, fierce, and then smoke over ruins.</summary>
public sealed class EffectOnDiffStages(SceneObject shape, MarchEffectManager.Type type)
{
    private static readonly string[] Stages = ["Particle1", "Particle2", "Particle3", "Particle4"];

    public SceneObject Shape => shape;
    public MarchEffectManager.Type Type => type;
    public bool IsFree { get; private set; } = true;
    public int TileID { get; private set; }
    /// <summary>The server's second in which somebody last told of it.</summary>
    public long LastUpdateTime { get; private set; }

    internal void Begin(int tile, SceneObject? parent, Vector3 place)
    {
        (IsFree, TileID, LastUpdateTime) = (false, tile, GameMain.unixtime);
        shape.Attach(parent, Keep.Local);
        shape.LocalPosition = place;
        shape.Active = true;
    }

    public void release()
    {
        (IsFree, shape.Active) = (true, false);
        shape.Attach(null, Keep.Local);
    }

    /// <summary>Any other stage shows nothing: all is over there.</summary>
    public void setStage(int stage)
    {
        for (var i = 0; i < Stages.Length; i++) shape.Child(Stages[i])?.Active = i == stage;
    }
}
