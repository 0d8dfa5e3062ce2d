namespace Highmarch.Engine;

/// <summary>Something outside the program is not as it must be. The message is one line that says what to do; it is shown as it stands.</summary>
public sealed class PlainError(string message, Exception? cause = null) : Exception(message, cause);
