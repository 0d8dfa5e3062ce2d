using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>Fights on the map.</summary>
public sealed class MarchEffectManager
{
    public enum Type { FIGHTING_CITY_1x1_STAGES = 4, FIGHTING_TILE_1x1_STAGES, FIGHTING_TILE_2x2_STAGES }

    public static MarchEffectManager getInstance() => Stage.Current.One<MarchEffectManager>();

    public void activateEffectOnDiffStages(Type type, SceneObject? parent, Vector3 localPos, int initialStage, int tileID) { }
}
