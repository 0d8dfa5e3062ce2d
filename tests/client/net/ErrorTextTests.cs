/*
 * Checks how VeskNet.localError turns an error code and its feedback into a text, using a small
 * string table. Feedback such as "5-1-300" is split at the dashes: the first number chooses the
 * template and the table of names, the second the name, the third the amount.
 */
namespace Highmarch.Client.Tests;

public sealed class ErrorTextTests : NetTest
{
    /// <summary>
    /// An unknown kind (9) or too few parts ("5-1") falls back to err_4z. An unknown code, or a
    /// template whose argument is empty, gives err_default.
    /// </summary>
    [Theory]
    [InlineData("4", "5-1-300", "resources, 300, Food")]
    [InlineData("4", "3-2-300", "troops, 300, Unit2")]
    [InlineData("4", "3-52-3", "troops, 3, Caltrops")]
    [InlineData("4", "1-3-7", "Barracks 7")]
    [InlineData("4", "8-9-2", "2 of Horn")]
    [InlineData("4", "9-9-2", "something")]
    [InlineData("4", "5-1", "something")]
    [InlineData("4", " ", "something")]
    [InlineData("103", "", "sorry")]
    [InlineData("103", "Bo", "Bo is away")]
    [InlineData("1933", "", "level 11111")]
    [InlineData("42", "x", "plain")]
    [InlineData("43", "x", "sorry")]
    [InlineData("", "x", "sorry")]
    public void TheCodeAndItsFeedbackMakeTheText(string code, string feedback, string text)
    {
        Files["Data/s_en"] = """
            Error.err_4:%1$s, %2$s, %3$s
            Error.err_4b:%1$s %2$s
            Error.err_4c:%2$s of %1$s
            Error.err_4z:something
            Error.err_103:%1$s is away
            Error.err_1933:level {0}
            Error.err_42:plain
            Error.err_default:sorry
            ResourceName.a1:Food
            unitName.u2:Unit2
            fortName.f52:Caltrops
            buildingName.b3:Barracks
            itemName.i9:Horn
            config:{"ok":true,"version":"0"}

            """;
        // The base constructor loaded the strings before this table existed, so they must be
        // loaded again.
        Datas.Instance.loadStringsFromLocal();
        Assert.Equal(text, VeskNet.localError(code, "message", feedback));
    }
}
