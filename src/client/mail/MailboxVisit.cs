namespace Highmarch.Client;

/// <summary>Opens the mailbox elsewhere than where the player has left it.</summary>
/// <param name="Letter">It begins with the form of this letter, and closes when that is sent.</param>
/// <param name="ToReports">It begins with the reports.</param>
/// <param name="BackButton">One of the motifs of <see cref="MenuHead"/>, for who comes from elsewhere than his city.</param>
public sealed record MailboxVisit(LetterDraft? Letter = null, bool ToReports = false, int? BackButton = null);
