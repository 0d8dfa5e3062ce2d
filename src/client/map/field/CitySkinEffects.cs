using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What moves around dressed castles on the map. The effect of one that is out of sight serves the next castle in the same dress.</summary>
internal sealed class CitySkinEffects(SceneObject scene, TileFrame frame)
{
    /// <summary>How many seconds an effect that isn't seen is kept for another castle.</summary>
    private const int Patience = 180;

    private sealed class Effect(string name, SceneObject holder)
    {
        public string Name => name;
        public SceneObject Holder => holder;
        public (int X, int Y) Tile;
        public double LastSeen;
    }

    private readonly List<Effect> effects = [];

    /// <summary>In each frame, with all castles that are in sight.</summary>
    public void Show(List<(int X, int Y, string Skin)> castles)
    {
        if (castles.Count == 0 && effects.Count == 0) return;
        var now = Stage.Current.Clock.Now;
        foreach (var (x, y, skin) in castles)
            if (Find(x, y, skin, now) is { } effect) effect.LastSeen = now;
        for (var i = effects.Count - 1; i >= 0; i--)
        {
            var effect = effects[i];
            effect.Holder.Active = effect.LastSeen == now;
            if (now - effect.LastSeen < Patience) continue;
            effect.Holder.Destroy();
            effects.RemoveAt(i);
        }
    }

    /// <summary>The castle's own; else one that nobody sees, or a new one. None where the dress has no such effect.</summary>
    private Effect? Find(int x, int y, string skin, double now)
    {
        Effect? free = null;
        foreach (var effect in effects)
        {
            if (effect.Name != skin) continue;
            if (effect.Tile == (x, y)) return effect;
            if (!effect.Holder.Active && effect.LastSeen < now) free = effect;
        }
        if (free == null)
        {
            if (TextureMgr.Instance.LoadPrefab($"skinres_{skin}_w_fx") is not { } template) return null;
            var holder = SceneSprites.New("CitySkinFX", scene);
            template.Copy(holder);
            effects.Add(free = new(skin, holder));
        }
        free.Tile = (x, y);
        free.Holder.LocalPosition = frame.Tile(x, y);
        return free;
    }
}
