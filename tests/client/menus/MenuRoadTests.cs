/*
 * Takes a confirm dialog from its opening through a click to its end, and checks under which
 * matrix a screen measures its texts. MeasuringMenu notes the matrix in Init and again in OnPush.
 * One push therefore leaves two entries in the diary.
 */
using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>Measures a text whenever it is told something.</summary>
public sealed class MeasuringMenu : WYXMenu
{
    public override void Init() => Diary.Write(Letters());
    public override void OnPush(object? param) => Diary.Write(Letters());

    private static string Letters() => Gui.Current.Matrix == _Global.getGUIMatrix() ? "as drawn" : "narrow";
}

public sealed class MenuRoadTests : MenuTest
{
    [Fact]
    public void ADialogOpensFromItsFileTakesAClickAndGoes()
    {
        var answers = new List<string>();
        Menus.PushConfirmDialog("Leave the city?", "Farewell", _ => answers.Add("yes"), _ => answers.Add("no"), true);
        // The dialog counts from the push on, before its opening has settled.
        Assert.Equal(1, Menus.getStackNum());
        Settle();
        Press(Datas.getArString("Common.OK_Button"));
        Assert.Equal(["yes"], answers);
        Settle();
        Assert.Equal(0, Menus.getStackNum());
    }

    [Fact]
    public void AScreenMeasuresAsItDrawsAlsoWhenAnOverlayOpensIt()
    {
        Files["Prefabs/menu/MeasuringMenu"] = "<MeasuringMenu/>";
        Menus.InitMainMenu();
        // The push runs inside Measured, yet both hooks must find the matrix of the GUI; any other
        // would be noted as "narrow".
        UIElementMgr.Measured(() => Menus.PushMenu("MeasuringMenu", null, "trans_immediate"));
        Assert.Equal("as drawn as drawn", Diary.Read());
    }
}
