namespace Highmarch.Client;

/// <summary>Finds curves by a text: "FromPrefab?path=animation/blink" names the object's file that holds it.</summary>
public static class AnimationCurveGeneratorFactory
{
    public static IAnimationCurveGenerator? GetGenerator(string param)
    {
        var parts = param.Split('?');
        return parts is ["FromPrefab", var query, ..] && Value(query, "path") is { } path ? TextureMgr.Instance.LoadPrefab(path)?.Get<FromPrefabACGenerator>() : null;
    }

    /// <summary>The value of a key in "key=value&amp;key=value".</summary>
    private static string? Value(string query, string key) =>
        query.Split('&').Select(item => item.Split('=', 2)).FirstOrDefault(item => item.Length == 2 && item[0] == key)?[1];
}
