using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>What gear screens tell of a knight or a piece; the first ones have a picture.</summary>
public static class ItemPropertyKind
{
    public const int Null = -10000, Level = 0, Attack = 1, Life = 2, TroopsLimit = 3, Load = 4, Speed = 5, Upkeep = 6, Might = 7, Trainable = 8, LifeRate = 9, AttackRate = 10;

    public static ITexture? GetTextureByKind(int kind) => kind switch
    {
        Level => TextureMgr.Instance.LoadTexture("Button_UserInfo_lv", TextureType.DECORATION),
        Attack => TextureMgr.Instance.LoadTexture("swords", TextureType.BUTTON),
        Life => TextureMgr.Instance.LoadTexture("icon_life", TextureType.BUTTON),
        TroopsLimit => TextureMgr.Instance.LoadTexture("icon_solider", TextureType.ICON),
        _ => null,
    };

    public static string GetTextureByArmSkill(ArmSkill? skill) => "_dark";
}

/// <summary>The troops that a skill of gear can help.</summary>
public static class ItemSupportJobKind
{
    public const int Archers = 1, Infantry = 2, Cavalry = 3, All = GearSums.All;

    public static string GetTextureByArmSkill(ArmSkill? skill) => "_dark";
}
