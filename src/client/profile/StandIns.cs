using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The player's record.</summary>
public sealed class Player
{
    public static Player Instance => Stage.Current.One<Player>();

    public void init(HashObject seed) { }
    /// <summary>New players wait for their first works.</summary>
    public bool CanBuyInstantBuildOrResearch => GameMain.Instance.getPlayerLevel() > 1;
}

/// <summary>Portraits.</summary>
public sealed class AvatarMgr
{
    public static AvatarMgr Instance => Stage.Current.One<AvatarMgr>();

    public void init(HashObject seed) { }
    public void UpdateBySeed(HashObject seed) { }
    public string GetAvatarTextureName(string avatar) => avatar;
}

/// <summary>Frames of portraits.</summary>
public sealed class FrameMgr
{
    public static FrameMgr Instance => Stage.Current.One<FrameMgr>();

    public void init(HashObject seed) { }
}

/// <summary>What others see of the player.</summary>
public sealed class WYXPlayer
{
    public static WYXPlayer Instance => Stage.Current.One<WYXPlayer>();

    public void SetSeed(HashObject seed) { }
    public int getTitle() => GameMain.Instance.getPlayerLevel();
}

/// <summary>Whom the player does not want to hear.</summary>
public sealed class UserSetting
{
    public static UserSetting Instance => Stage.Current.One<UserSetting>();

    public void initIgnoredUsers(HashObject seed) { }
}
