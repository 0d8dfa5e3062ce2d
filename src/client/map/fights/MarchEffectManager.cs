using System.Numerics;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Fires on tiles that are fought for. They grow with the damage, and burn out when nothing is told of them any more.
/// An effect that burned out serves the next tile of its kind.
/// </summary>
public sealed class MarchEffectManager
{
    public enum Type { FIGHTING_CITY_1x1_STAGES = 4, FIGHTING_TILE_1x1_STAGES, FIGHTING_TILE_2x2_STAGES }

    public const int FREE_TIME_THRESHOLD = 50;

    private readonly List<EffectOnDiffStages> m_effectsOnDiffStages = [];

    public static MarchEffectManager instance => Stage.Current.One<MarchEffectManager>();

    /// <summary>A tile has one fire: what burned there before makes room. Null where there is no such effect.</summary>
    public EffectOnDiffStages? activateEffectOnDiffStages(Type type, SceneObject? parent, Vector3 localPos, int initialStage, int tileID)
    {
        hideEffectOnCertainTile(tileID);
        var effect = m_effectsOnDiffStages.Find(one => one.IsFree && one.Type == type);
        if (effect == null)
        {
            if (Stage.Current.Objects.Make("Effect/Battle/" + type) is not { } shape) return null;
            m_effectsOnDiffStages.Add(effect = new(shape, type));
        }
        effect.Begin(tileID, parent, localPos);
        effect.setStage(initialStage);
        return effect;
    }

    public void hideEffectOnCertainTile(int tileID) => m_effectsOnDiffStages.Find(one => !one.IsFree && one.TileID == tileID)?.release();

    /// <summary>Releases the effects that nobody has renewed for a while; called in each frame.</summary>
    public void freeAllEffectOnStagesHint()
    {
        foreach (var effect in m_effectsOnDiffStages)
            if (!effect.IsFree && GameMain.unixtime - effect.LastUpdateTime >= FREE_TIME_THRESHOLD) effect.release();
    }

    /// <summary>Takes all effects away, because the map goes to the back.</summary>
    public void cleanupAllEffectOnStages()
    {
        foreach (var effect in m_effectsOnDiffStages) effect.Shape.Destroy();
        m_effectsOnDiffStages.Clear();
    }
}
