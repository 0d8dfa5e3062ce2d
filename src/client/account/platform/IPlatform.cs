namespace Highmarch.Client;

/// <summary>What lies outside of the game on the player's device: an object of that name, and what can be asked of it.</summary>
public interface IPlatform
{
    /// <summary>Whether the device is such a phone: some services are asked for on phones only.</summary>
    bool IsAndroid => false;
    /// <summary>The store that sold the client: none on a desktop.</summary>
    Datas.AppStore Store => Datas.AppStore.Unknown;
    /// <summary>An object of that kind, for services that belong to one.</summary>
    object? Make(string owner) => owner;
    /// <summary>Null where there is no such thing. Results that take time reach <see cref="GameMain"/> later.</summary>
    object? Call(string owner, string method, params object?[] arguments);
}
