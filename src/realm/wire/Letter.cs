using System.Runtime.InteropServices;
using System.Security.Cryptography;

namespace Highmarch.Realm;

/// <summary>Who says to be asking: a guest by the device's id, an account by its number and token.</summary>
public sealed record Identity(string MobileId, long AccountId, string AccessToken)
{
    /// <summary>How many letters device ids and tokens have at most.</summary>
    public const int Longest = 200;

    /// <summary>What is kept of the token, or of the device where there is none. PERF: reckoned once, for each player is compared with it.</summary>
    internal string Digest { get; } = Player.Digest(AccountId > 0 ? AccessToken : MobileId);

    /// <summary>For logs: enough to tell devices apart, too little to play as one.</summary>
    public override string ToString() => AccountId > 0 ? $"account {AccountId}" : $"device ..{MobileId[^Math.Min(4, MobileId.Length)..]}";
}

/// <summary>One request, read and checked, whatever road it came by.</summary>
/// <param name="Message">The request's message; empty on the form road.</param>
/// <param name="Number">Rises with each request of a client, also when it is repeated.</param>
/// <param name="Slot">Rises with each request of a client, and stays when it is repeated.</param>
public sealed record Letter(string Endpoint, Identity Sender, Form Form, byte[] Message, long Number, long Slot)
{
    /// <summary>What the endpoint has reckoned before the realm was locked.</summary>
    internal object? Prepared { get; set; }

    /// <summary>The network's address from which it came.</summary>
    internal System.Net.IPAddress? From { get; init; }

    /// <summary>What tells this request from others, short however long it is. Sent once more, it has the same. Clients count their slots anew when they start.</summary>
    public string Digest()
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        Add($"{Slot} {Sender.AccountId}");
        foreach (var text in new[] { Endpoint, Sender.MobileId, Sender.AccessToken }) Add(text);
        foreach (var (name, value) in Form.Own)
        {
            Add(name);
            Add(value);
        }
        hash.AppendData(Message);
        return Convert.ToHexString(hash.GetHashAndReset());

        void Add(string text)
        {
            hash.AppendData(BitConverter.GetBytes(text.Length));
            hash.AppendData(MemoryMarshal.AsBytes(text.AsSpan()));
        }
    }
}
