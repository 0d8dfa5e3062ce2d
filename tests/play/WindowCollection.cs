namespace Highmarch.Play.Tests;

/// <summary>Tests that open a window in this process, or weigh its memory: they run when nothing else does.</summary>
[CollectionDefinition("window", DisableParallelization = true)]
public sealed class WindowCollection;
