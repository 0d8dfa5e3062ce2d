/*
 * Runs CodeCheck over source text to find names in string literals that nothing answers to: menus,
 * transitions, texts, notices and paths in the player's tree. One test checks the real checkout
 * and expects no problem. The other writes a single line into a small made-up checkout, with the
 * real content linked in and a tree schema of its own, and compares what is told. A null in a row
 * means that the line must pass.
 */
using Highmarch.Engine;
using Highmarch.Tables;

namespace Highmarch.Client.Tests;

/// <summary>Names in the code that only the running game would look up.</summary>
public sealed class CodeNameTests
{
    /// <summary>
    /// Content lies directly in the checkout, so its parent is the root that CodeCheck takes.
    /// </summary>
    private static string Checkout => Path.GetDirectoryName(Folders.Content)!;

    [Fact]
    public void EachNameInTheCodeIsKnown() => Assert.Empty(CodeCheck.Problems(Checkout));

    /// <summary>
    /// The rows with null mark the limits of the check. A text that begins a known key passes, and
    /// so does a long line when a quoted text makes it long. In paths a number or a variable behind
    /// a name stands as #, so "unt5" fits "unt#".
    /// </summary>
    [Theory]
    [InlineData("""MenuMgr.Instance.PushMenu("SpedUpMenu", job);""", "there is no menu \"SpedUpMenu\". Did you mean \"SpeedUpMenu\"?")]
    [InlineData("""Open(full ? "StoreHousMenu" : "");""", "there is no menu \"StoreHousMenu\".")]
    [InlineData("""var open = menus.GetCurMenuName() is "MainChrom" or "Citys";""", "there is no menu \"Citys\".")]
    [InlineData("""menus.PushMenu("SpeedUpMenu", job, "trans_zoom");""", "there is no transition \"trans_zoom\".")]
    [InlineData("""menus.PushMenu("SpeedUpMenu", new Hashtable { ["id"] = 5 });""", "a screen is opened with a table that is written here: give it a record.")]
    [InlineData("""var job = new HashObject { { "id", 5 } }; Open("SpeedUpMenu", job);""", "a screen is opened with a table that is written here: give it a record.")]
    [InlineData("""menus.PushMenu("SpeedUpMenu", reply["job"] ?? new HashObject()); Send("speed", new Hashtable { ["id"] = 5 });""", null)]
    [InlineData("""l.txt = Datas.getArString(late ? "Common.OK" : "Common.Okey");""", "there is no text \"Common.Okey\"")]
    [InlineData("""Caption("Common.GetMor");""", null)]                                             // it may be put together: "Common.GetMor" + "e"
    [InlineData("""Caption("Common.GetMuch");""", "there is no text \"Common.GetMuch\"")]
    [InlineData("""Datas.getArString("buildingNam.b" + type);""", "no text in content/texts/en has a key that begins with \"buildingNam.b\"")]
    [InlineData("""Datas.getArString($"buildingName.b{type}");""", null)]
    [InlineData("""menus.sendNotification("gems_update", null);""", "there is no notice \"gems_update\" in Constant.Notice. Did you mean \"gems_updated\"?")]
    [InlineData("""var gems = seed["player"]?["gem"];""", "the player's tree has no \"player.gem\". Did you mean \"gems\"?")]
    [InlineData("""var own = player.Seed.Long("units", "city" + id, "unit" + kind);""", "the player's tree has no \"units.city#.unit\".")]
    [InlineData("""player.Seed.Set(5, "unit", city.Key);""", "the player's tree has no \"unit\". Did you mean \"units\"?")]
    [InlineData("""GameMain.Instance.getSeed().Make("units", city.Key)["unt5"] = seed.At("knights", "x", "y"); seed.Add("player", 1); other["gem"] = 5;""", null)]
    [InlineData("""Log("a plain Menu, no name."); Load("Textures/UI/icon.png"); var x = "Common"; Say("");""", null)]
    [InlineData("Say(one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, 1);",
        "the line is longer than 180 letters: break it where the thought breaks.")]
    [InlineData("""Say("one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one, one");""", null)]
    public void AWrongNameIsToldWithThePlace(string line, string? problem)
    {
        var folder = Directory.CreateTempSubdirectory("highmarch").FullName;
        try
        {
            // A link saves copying the content. The recursive delete at the end removes the link
            // and leaves what it points to.
            Directory.CreateSymbolicLink(Path.Combine(folder, "content"), Folders.Content);
            // These entries are the whole tree for the rows above: "gem" is wrong because just
            // player.gems is listed, while knights takes any path below it.
            SafeFile.Write(Path.Combine(folder, TreeSchema.Folder, "a.txt"), "player.gems n both\nunits.city#.unt# n realm\nknights any realm\n");
            var file = Path.Combine(folder, "src", "A.cs");
            SafeFile.Write(file, $"class A\n{{\n    void B()\n    {{\n        {line}\n    }}\n}}\n");
            var found = CodeCheck.Problems(folder);
            // Exactly one problem may be told, so a mistake must not set off others. Contains
            // leaves room for further words behind the expected ones.
            if (problem == null) Assert.Empty(found);
            else Assert.Contains($"{file}:5: {problem}", Assert.Single(found));
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }
}
