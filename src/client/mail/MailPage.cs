namespace Highmarch.Client;

/// <summary>What a page of the mailbox shows: an entry of a list, or a report that somebody shared, as the server tells it.</summary>
/// <param name="Type">The number of the list, as <see cref="Message.getMessageHeader"/> takes it.</param>
/// <param name="Sender">Who shared the report.</param>
public sealed record MailPage(int Type, int Id = 0, bool IsSys = false, HashObject? Shared = null, int Sender = 0);
