using Microsoft.AspNetCore.Http;

namespace Highmarch.Realm;

/// <summary>A way in which requests and answers are wrapped.</summary>
internal abstract class Road
{
    /// <summary>Endpoints whose contents travel in clear, in both directions.</summary>
    private static readonly string[] Plain =
    [
        "maintenanceChat.php", "ota.php", "otaResourceList.php", "otaZip.php", "ajaxOutPutHeader.php", "getGameTip.php",
        "trackingInstall.php", "payments.php",
    ];

    /// <summary>Reads a request and checks its signature and counters. Throws a <see cref="Refusal"/> for a bad one.</summary>
    public abstract Letter Open(string endpoint, IFormCollection posted);

    /// <summary>Wraps a handler's answer as this road sends it.</summary>
    public abstract string Seal(string endpoint, Answer answer);

    public abstract string Seal(string endpoint, Refusal refusal);

    protected static bool IsEnciphered(string endpoint) => !Array.Exists(Plain, endpoint.EndsWith);

    protected static Refusal NotOurs() => new(Refusal.BadRequest, "The request is not enciphered with this realm's keys.");
    protected static Refusal Forged() => new(Refusal.BadRequest, "The request's signature is wrong.");
}

/// <summary>What a handler answers: a tree, a text that is no tree, or a message.</summary>
/// <remarks>Trees are written at once, as they may share nodes with a player who changes with the next request.</remarks>
public sealed record Answer(string? Text, byte[]? Message)
{
    /// <summary>What has changed of all that the ruler owns, as a tree; null when nothing has.</summary>
    internal string? Owned { get; init; }

    /// <summary>What the order has changed of the ruler's cities, as a tree; null when nothing.</summary>
    internal string? Figures { get; init; }

    public static Answer Of(string text) => new(text, null);
    public static Answer Of(byte[]? message) => new(null, message);
}
