using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Gives all renderers that show the same picture one material.</summary>
public sealed class MaterialMgr : Component
{
    /// <summary>Materials by the names of their pictures, from whatever folder.</summary>
    private readonly Dictionary<string, Material> table = [];

    /// <summary>How pictures are painted where the caller doesn't tell.</summary>
    public MaterialLook sharedShader;

    /// <summary>The manager that is enabled now; null for none.</summary>
    public static MaterialMgr? instance => Stage.Current.Has<MaterialMgr>();

    /// <summary>The name's material, made on first use. A picture that nobody has leaves it empty.</summary>
    public void SetTextureWithSameMaterial(PictureRenderer renderer, string texName, string texType, MaterialLook? shader = null)
    {
        if (!table.TryGetValue(texName, out var material))
            table[texName] = material = new() { Look = shader ?? sharedShader, Picture = TextureMgr.Instance.LoadTexture(texName, texType) };
        renderer.Material = material;
    }

    protected override void OnEnable()
    {
        if (instance != null) _GlobalLog.LogError("Multiple MaterialMgr Enabled!!!!");
        Stage.Current.Set(this);
    }

    protected override void OnDisable()
    {
        if (instance == this) Stage.Current.Set<MaterialMgr>(null);
    }
}
