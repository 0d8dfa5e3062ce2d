/*
 * Compares the many ways to ask for a knight's name, which differ in whether they search the
 * chosen city or every city, and whether a name given by the player counts. The base class
 * supplies two cities that share name number 3. The second test then renames a knight and gives
 * him his own name back.
 */
namespace Highmarch.Client.Tests;

/// <summary>What knights are called and how they look, in this city and in others.</summary>
public sealed class KnightNameTests : KnightTest
{
    private static string Name(int city, int name) => Datas.getArString($"Generals.city{city}_GenName{name}");

    [Fact]
    public void ANumberIsAnotherNameInEachCity()
    {
        Assert.Equal(("Cedric", "Sigmund", ""),
            (Model.getKnightNameByCityOrderAndName("3", 1), Model.getKnightNameByCityOrderAndName("3", 2), Model.getKnightNameByCityOrderAndName("", 2)));
        Assert.Equal((Name(1, 3), "", ""), (Model.getKnightName(3), Model.getKnightName(7), Model.getKnightName(0)));
        // Knight 7 has name 3 in the second city, 8 has a given name, and 9 does not exist.
        Assert.Equal((Name(1, 3), Name(2, 3), "Rod", ""),
            (Model.getKnightNameInTotalCities(3), Model.getKnightNameInTotalCities(7), Model.getKnightNameInTotalCities(8), Model.getKnightNameInTotalCities(9)));
        Assert.Equal(("3", "", "6001", Name(2, 6001)),
            (Model.getOriginalKnightName(3), Model.getOriginalKnightName(8), Model.getOriginalKnightNameInTotalCities(8), Model.getKnightShowNameById(8)));
        // With a city given, the number is looked up among its knights: 6001 finds Rod, while 4
        // has no bearer there.
        Assert.Equal((Name(2, 3), "Rod", "", ""),
            (Model.getKnightShowName("3", 2), Model.getKnightShowName("6001", 2), Model.getKnightShowName("4", 2), Model.getKnightShowName(null, 1)));
        Assert.Equal(("gi1_3", "gi2_3", "gi3_1", ""), (Model.getKnightTexNameById(3), Model.getKnightTexNameById(7), Model.getKnightTexNameById(8), Model.getKnightTexNameById(9)));
        Assert.Equal((true, false), (Model.IsShopProp(6001), Model.IsShopProp(361)));
    }

    [Fact]
    public void ThePlayerGivesOtherNames()
    {
        Assert.Equal((true, false, false), (Model.isRenamedKnithtName(4), Model.isRenamedKnithtName(3), Model.isRenamedKnithtName(8)));
        Model.setKnightName(1, "Hal");               // he had no entry for it
        Assert.Equal(("Hal", true), (Model.getKnightName(1), Model.isRenamedKnithtName(1)));
        // Giving the name he would have anyway counts as no renaming.
        Model.setKnightName(1, Name(1, 1));
        Assert.False(Model.isRenamedKnithtName(1));
    }
}
