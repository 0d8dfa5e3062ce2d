using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>Notices of the platform while the game is closed.</summary>
public sealed class PushPlugin
{
    public static PushPlugin getInstance() => Stage.Current.One<PushPlugin>();

    public void ClearLocalNotification() { }
    public void ActivatePushNotification(string notices) { }
}
