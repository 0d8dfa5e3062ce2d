using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Other colours for buildings, grounds and birds on some days. Scenes hand it what they make, with a tag that says what it
/// is. Switched off later, it gives nothing its old colour back.
/// </summary>
public sealed class MaterialColorScheme : Component
{
    /// <summary>The colour for tags that have none of their own.</summary>
    public Color defaultColor = Color.White;
    public List<string> tags = [];
    /// <summary>The colours of <see cref="tags"/>, in the same order.</summary>
    public List<Color> colors = [];
    /// <summary>Switches the colours on, whatever the server says.</summary>
    public bool debugSwitch;

    private readonly Dictionary<string, Color> scheme = [];
    /// <summary>The materials for renderers that have none, by their colour.</summary>
    private readonly Dictionary<Color, Material> plain = [];
    private bool _useScheme;

    /// <summary>The scheme that is enabled; null for none.</summary>
    public static MaterialColorScheme? instance => Stage.Current.Has<MaterialColorScheme>();

    [Live]
    public bool useScheme { get => debugSwitch || _useScheme; set => _useScheme = value; }

    protected override void OnCreate()
    {
        scheme.Clear();
        foreach (var (tag, color) in tags.Zip(colors)) scheme[tag] = color;
    }

    protected override void OnEnable()
    {
        if (instance is { Alive: true } other && other != this) _GlobalLog.LogError("Multiple MaterialColorScheme Enabled!!!!");
        Stage.Current.Set(this);
    }

    protected override void OnDisable()
    {
        if (instance == this) Stage.Current.Set<MaterialColorScheme>(null);
    }

    /// <summary>Colours the renderer's material, and with it all others that share it.</summary>
    public void ApplyColorScheme(Renderer renderer, string tag)
    {
        if (!useScheme) return;
        var color = scheme.GetValueOrDefault(tag, defaultColor);
        switch (renderer)
        {
            case PictureRenderer { Material: { } material } when !plain.ContainsValue(material): material.Color = color; break;
            case PictureRenderer picture: picture.Material = Plain(color); break;
            case Engine.Ground ground: ground.Tint = color; break;
        }
    }

    /// <summary>Colours all that shows at an object and below it.</summary>
    public void ApplyColorScheme(SceneObject go, string tag)
    {
        if (!useScheme) return;
        foreach (var renderer in go.All<Renderer>()) ApplyColorScheme(renderer, tag);
    }

    private Material Plain(Color color) => plain.TryGetValue(color, out var made) ? made : plain[color] = new() { Color = color };
}
