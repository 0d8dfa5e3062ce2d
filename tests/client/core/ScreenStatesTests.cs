/*
 * Compares the menu templates of the stage with the states listed in ScreenStates, so that a new
 * screen cannot be left out of the screen checks unnoticed. Menus that override neither Draw nor
 * DrawItem are let off.
 */
namespace Highmarch.Client.Tests;

/// <summary>What holds for all screens together.</summary>
public sealed class ScreenStatesTests
{
    [Fact]
    public void EachScreenHasAnEmptyAndAFullState()
    {
        using var test = new TestStage();
        ContentObjects.Prepare(test.Stage, ScreenCheck.Pictures.Find);
        var objects = test.Stage.Objects;
        // The part behind the last slash is the screen's name; templates without a WYXMenu are
        // passed over.
        var screens = objects.Names.Where(name => name.StartsWith("menu/", StringComparison.Ordinal))
            .Select(name => (Name: name[(name.LastIndexOf('/') + 1)..], Type: objects.Template(name)!.Get<WYXMenu>()?.GetType())).Where(menu => menu.Type != null);
        var told = ScreenStates.All.Select(it => (it.Screen, it.State)).ToHashSet();
        // The states may be listed under the template's name or its class name, but both must
        // stand under the same one.
        Assert.Equal("", string.Join(", ", screens.Where(menu => !IsStandIn(menu.Type!) && !(Has(menu.Name) || Has(menu.Type!.Name))).Select(menu => menu.Name)));

        bool Has(string screen) => told.Contains((screen, "empty")) && told.Contains((screen, "full"));
    }

    /// <summary>Screens that are not built yet draw nothing of their own.</summary>
    private static bool IsStandIn(Type type) => type.GetMethod(nameof(WYXMenu.DrawItem))!.DeclaringType == typeof(WYXMenu)
        && type.GetMethod(nameof(WYXMenu.Draw))!.DeclaringType == typeof(WYXMenu);
}
