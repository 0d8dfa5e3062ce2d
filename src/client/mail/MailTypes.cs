namespace Highmarch.Client;

/// <summary>Which reports the player looks at: those of the world, or of the alliances' war.</summary>
public enum ReportViewingType { Default, Ava }

/// <summary>
/// The boxes by the names that the server knows. Received mails come from two: "inbox" holds what is sent to the player, "sysbox" what is
/// sent to all. Screens show them as two other lists, see <see cref="MessageDAO.SelectInboxMessages"/>.
/// </summary>
public enum MessageCacheType { inbox, report, outbox, sysbox, sysInbox }
