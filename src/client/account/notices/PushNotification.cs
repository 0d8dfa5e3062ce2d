using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
public sealed class PushNotification
{
    public static PushNotification getInstance() => Stage.Current.One<PushNotification>();

    public string noticesStr => "";
}
