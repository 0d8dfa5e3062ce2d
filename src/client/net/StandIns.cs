namespace Highmarch.Client;

/// <summary>Covers the screen while a request waits.</summary>
public sealed class NetConnectMenu : WYXMenu;
