using Highmarch.Engine;

namespace Highmarch.Client;

// Templates of objects: screens, their parts, things of the scenes. Copy them.
public sealed partial class TextureMgr
{
    private const string animationPrePath = "AnimationPrefab/";

    /// <summary>What was asked for in the last frame, with the one who waits for it.</summary>
    private readonly List<(string Name, Action<SceneObject?>? Callback)> m_Requestlist = [];

    public SceneObject? LoadPrefab(string name) => Stage.Current.Objects.Template(name);

    public SceneObject? loadAnimationSprite(string name, string spriteType) => LoadPrefab(animationPrePath + spriteType + "/" + name);

    /// <summary>Brings the template in one of the next frames. While a name is awaited, others who ask for it hear nothing.</summary>
    public void LoadMenuPrefabAysn(string name, Action<SceneObject?>? callback)
    {
        if (!m_Requestlist.Exists(request => request.Name == name)) m_Requestlist.Add((name, callback));
    }

    private void HandOutTemplates()
    {
        for (var i = m_Requestlist.Count - 1; i >= 0; i--)
        {
            if (i >= m_Requestlist.Count) continue;     // a callback cleared the list
            var (name, callback) = m_Requestlist[i];
            try
            {
                callback?.Invoke(LoadPrefab(name));
            }
            finally
            {
                m_Requestlist.Remove((name, callback));     // one who fails would else fail in each frame, and the others wait for ever
            }
        }
    }

    /// <summary>
    /// The file of a template that comes before the built-in one: from a bundle, or the theme's own. Where the game waits for an
    /// animation that nobody has, it is an empty one that sends what is waited for.
    /// </summary>
    internal Stream? NewerTemplate(string name)
    {
        var folder = name.StartsWith(animationPrePath, StringComparison.Ordinal) ? name.LastIndexOf('/') + 1 : 0;
        var found = FromBundle(name[folder..], AssetKind.Template, Open);
        found ??= ThemeFolder("") is { Length: > 0 } theme && BuiltIn(theme + TextureType.PREFAB + name, AssetKind.Template) is { } own ? Open(own) : null;
        if (found != null || folder == 0 || AwaitedClips.Empty(name[folder..]) is not { } empty || BuiltIn(TextureType.PREFAB + name, AssetKind.Template) != null) return found;
        return new MemoryStream(System.Text.Encoding.UTF8.GetBytes(empty));

        static MemoryStream Open(Asset asset) => new(asset.Read());
    }
}
