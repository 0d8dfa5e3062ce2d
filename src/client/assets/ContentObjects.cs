using System.Reflection;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Tells a stage what the object files may name.</summary>
public static class ContentObjects
{
    /// <summary>Classes of the client and its screens, and where pictures come from: those that no file holds are painted.</summary>
    public static void Prepare(Stage stage, Func<string, ITexture?> painters)
    {
        AddClasses(stage);
        stage.Objects.Newer = name => TextureMgr.Instance.NewerTemplate(name);
        TextureMgr.Instance.Painters = painters;
        AwaitedClips.Tell(stage.Clips);
        stage.Pictures = TextureMgr.Instance.FindPicture;
        stage.Objects.Values.Add(name => TextureMgr.Instance.IconSpt.FindTile(name) ?? throw new FormatException($"there is no icon \"{name}\"."));
    }

    /// <summary>Classes of the client and its screens.</summary>
    internal static void AddClasses(Stage stage)
    {
        stage.Objects.Classes.Add(typeof(ContentObjects).Assembly);
        stage.Objects.Classes.Add(Assembly.Load("Highmarch.Screens"));
    }
}
