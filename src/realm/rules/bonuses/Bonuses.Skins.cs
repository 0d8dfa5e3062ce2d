namespace Highmarch.Realm;

internal readonly partial struct Bonuses
{
    /// <summary>Percent that the looks of castle and marches bring.</summary>
    public int Skin(SkinTarget target) => Skins.Percent(tables, city, target);
}
