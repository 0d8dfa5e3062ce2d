/*
 * Reports broken preconditions of the framework, with an optional cause.
 */
namespace Highmarch.Client;

public sealed class FrameworkException(string message, Exception? inner = null) : Exception(message, inner);
