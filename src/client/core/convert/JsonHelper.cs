using System.Text.Json;

namespace Highmarch.Client;

/// <summary>Plain objects as JSON text, with their public fields and properties.</summary>
public static class JsonHelper
{
    private static readonly JsonSerializerOptions Options = new() { IncludeFields = true };

    public static string ToJson(object obj) => JsonSerializer.Serialize(obj, obj.GetType(), Options);

    public static object? ToObject(Type type, string text) => JsonSerializer.Deserialize(text, type, Options);
}
