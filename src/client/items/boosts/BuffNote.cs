namespace Highmarch.Client;

/// <summary>What a boost is, and how long it goes on.</summary>
/// <param name="Ended">What is told when it has ended.</param>
/// <param name="Running">What is told while it runs.</param>
public sealed record BuffNote(string Icon, string Ended, string Running, long EndTime = 0, int RemainCount = 0);
