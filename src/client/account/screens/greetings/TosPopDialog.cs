namespace Highmarch.Client;

/// <summary>The terms of service: under a name of its own, so that news can follow when it has closed.</summary>
public sealed class TosPopDialog : StartupPopDialog;
