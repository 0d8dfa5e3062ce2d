using Highmarch.Engine;

namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>Whom the player does not want to hear.</summary>
public sealed class UserSetting
{
    public static UserSetting Instance => Stage.Current.One<UserSetting>();

    public void initIgnoredUsers(HashObject seed) { }
}
