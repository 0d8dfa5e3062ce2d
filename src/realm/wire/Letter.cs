namespace Highmarch.Realm;

/// <summary>Who says to be asking: a guest by the device's id, an account by its number and token.</summary>
public sealed record Identity(string MobileId, long AccountId, string AccessToken)
{
    /// <summary>For logs: enough to tell devices apart, too little to play as one.</summary>
    public override string ToString() => AccountId > 0 ? $"account {AccountId}" : $"device ..{MobileId[^Math.Min(4, MobileId.Length)..]}";
}

/// <summary>One request, read and checked, whatever road it came by.</summary>
/// <param name="Message">The request's message; empty on the form road.</param>
/// <param name="Number">Rises with each request of a client, also when it is repeated.</param>
/// <param name="Slot">Rises with each request of a client, and stays when it is repeated.</param>
public sealed record Letter(string Endpoint, Identity Sender, Form Form, byte[] Message, long Number, long Slot)
{
    /// <summary>Whether this is the earlier request once more. Clients count their slots anew when they start.</summary>
    public bool Repeats(Letter earlier) =>
        (Slot, Endpoint, Sender) == (earlier.Slot, earlier.Endpoint, earlier.Sender)
        && Form.Own.SequenceEqual(earlier.Form.Own) && Message.AsSpan().SequenceEqual(earlier.Message);
}
