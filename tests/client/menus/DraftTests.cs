/*
 * Checks that a screen's class alone is enough to write a first object file that loads and works.
 * Launch.Draft writes the file to a temporary folder, and the test hands its text to Files, from
 * where the menu is opened as usual. HarvestMenu has a label, a button and an array, so that the
 * draft has to fill each kind of field. The last test runs the generator over all menu classes.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>Tells of the harvest: a new screen that has no file yet.</summary>
public sealed class HarvestMenu : PopMenu
{
    public Label? amount;
    public Button? btnTake;
    public Label[]? fields;

    public override void Init()
    {
        base.Init();
        btnTake!.txt = "Take";
        btnTake.OnClick = close;
    }

    public override void DrawItem()
    {
        amount!.Draw();
        btnTake!.Draw();
        // Draws only if the draft gave the array at least one entry; an empty one would throw
        // here.
        fields![0].Draw();
    }
}

/// <summary>The file that is written from a new screen's class opens it at once.</summary>
public sealed class DraftTests : MenuTest
{
    /// <summary>
    /// xUnit makes a new instance for each test, so each has its own folder.
    /// </summary>
    private readonly string content = Directory.CreateTempSubdirectory("highmarch").FullName;

    [Fact]
    public void ADraftOpensAtOnceAndIsNeverOverwritten()
    {
        var path = Launch.Draft(nameof(HarvestMenu), content);
        Assert.EndsWith("objects/menu/HarvestMenu.xml", path.Replace('\\', '/'));
        Files["Prefabs/menu/HarvestMenu"] = File.ReadAllText(path);
        Assert.Empty(Stage.Objects.Check("menu/HarvestMenu"));
        Menus.InitMainMenu();
        Menus.PushMenu("HarvestMenu", null, "trans_immediate");
        Settle();
        Assert.True(Menus.hasMenuByName("HarvestMenu"));
        Press("Take");
        Settle();
        Assert.False(Menus.hasMenuByName("HarvestMenu"));

        File.AppendAllText(path, "<!-- worked on -->");
        // A second draft must fail, name the file in the way and leave the work in it untouched.
        Assert.Contains(path, Assert.Throws<PlainError>(() => Launch.Draft(nameof(HarvestMenu), content)).Message);
        Assert.Contains("worked on", File.ReadAllText(path));
        // A misspelt name is answered with the class that comes near it.
        Assert.Contains("HarvestMenu", Assert.Throws<PlainError>(() => Launch.Draft("HarvstMenu", content)).Message);
        // Button is a known class but not a menu, so it gets no draft.
        Assert.Throws<PlainError>(() => Launch.Draft("Button", content));
    }

    /// <summary>Classes of every shape get a file without a fault.</summary>
    [Fact]
    public void EveryScreenClassHasASoundDraft()
    {
        var objects = Stage.Objects;
        var faults = new List<FileFault>();
        foreach (var name in objects.Classes.Components.Where(n => typeof(WYXMenu).IsAssignableFrom(objects.Classes.Find(n))).ToList())
        {
            // The same entry is overwritten for each class and checked before the next; the faults
            // are gathered so that one run reports them all.
            Files["Prefabs/menu/Draft"] = FirstVersion.Of(objects.Classes.Find(name)!, objects);
            faults.AddRange(objects.Check("menu/Draft"));
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    public override void Dispose()
    {
        Directory.Delete(content, true);
        base.Dispose();
    }
}
