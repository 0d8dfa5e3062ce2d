namespace Highmarch.Client;

/// <summary>What lies outside of the game on the player's device: an object of that name, and what can be asked of it.</summary>
public interface IPlatform
{
    /// <summary>The call that makes an object of the owner's kind.</summary>
    const string Make = "new";

    /// <summary>Some services are asked for on phones only.</summary>
    bool IsAndroid => false;
    /// <summary>The store that sold the client: none on a desktop.</summary>
    Datas.AppStore Store => Datas.AppStore.Unknown;
    /// <summary>Null where there is no such thing. Results that take time reach <see cref="GameMain"/> later.</summary>
    object? Call(string owner, string method, params object?[] arguments);
}
