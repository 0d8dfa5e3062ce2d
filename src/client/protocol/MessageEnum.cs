namespace Highmarch.Client;

internal static class MessageEnum
{
    /// <summary>The value itself; throws when its number is none of the enumeration's, so that a message with one cannot be read or written.</summary>
    public static T Known<T>(T value) where T : struct, Enum =>
        Enum.IsDefined(value) ? value : throw new InvalidDataException($"{typeof(T).Name} has no number {value:D}");
}
