using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Hands over to the platform what it reminds the player of while he is away.</summary>
public sealed class PushPlugin
{
    public static PushPlugin getInstance() => Stage.Current.One<PushPlugin>();

    private readonly AndroidNativeCaller native = new(NativeCaller.Platform);

    public void ActivatePushNotification(string notices)
    {
        native.Notify(notices);
        _GlobalLog.Log("Reminders: " + notices);
    }

    /// <summary>The platform forgets them by itself when the player is back.</summary>
    public void ClearLocalNotification() { }
}
