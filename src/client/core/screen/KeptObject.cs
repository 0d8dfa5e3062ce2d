using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Components that outlive scenes and restarts, each on an object of its own.</summary>
internal static class KeptObject
{
    /// <summary>The stage's only component of that type, made on first use.</summary>
    public static T Of<T>() where T : Component, new()
    {
        var stage = Stage.Current;
        if (stage.Has<T>() is { Alive: true } known) return known;
        var place = new SceneObject("_" + typeof(T).Name);
        place.Attach(stage.Kept, Keep.Local);
        var made = place.Add<T>();
        stage.Set(made);
        return made;
    }
}
