using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>An animated label.</summary>
public sealed class AnimLabel : UIObject
{
    public int layer;
    public Label? picture;

    public override void Draw() => picture?.Draw();
}

/// <summary>Other colours for the buildings on some days.</summary>
public sealed class MaterialColorScheme
{
    public static MaterialColorScheme? instance => Stage.Current.Has<MaterialColorScheme>();
    public bool useScheme;
}

/// <summary>Snow, taps and fireworks over the scenes.</summary>
public sealed class ParticalEffectMgr
{
    public static ParticalEffectMgr getInstance() => Stage.Current.One<ParticalEffectMgr>();

    public void init() { }
    public void setEffectEnable(bool on) { }
    public void SetAllEffectActive(bool on) { }
    public void setFireworkStartTime(long time) { }
    public void playEffect(int type) { }
    public void onScenceChanged(int level) { }
    public void Update() { }
}
