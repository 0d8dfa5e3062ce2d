namespace Highmarch.Client;

/// <summary>The ring of a skill whose place is closed.</summary>
public static class ItemSwallowStarLevel
{
    public static string GetTextureByArmSkill(ArmSkill skill) => "Aperture_dark0";
}
