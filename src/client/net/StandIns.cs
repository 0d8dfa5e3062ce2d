using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Covers the screen while a request waits.</summary>
public sealed class NetConnectMenu : WYXMenu;

/// <summary>Short messages about what a reply has brought.</summary>
public sealed class ToastNetHook
{
    public static ToastNetHook Instance => Stage.Current.One<ToastNetHook>();

    public static void MakeInstance() => _ = Instance;
    public static void ClearInstance() => Stage.Current.Set<ToastNetHook>(null);
}
