using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Components that outlive scenes and restarts, each on an object of its own.</summary>
internal static class KeptObject
{
    /// <summary>The stage's only component of that type, made on first use.</summary>
    public static T Of<T>(string? name = null) where T : Component, new()
    {
        return Stage.Current.One<T>();
    }
}
