namespace Highmarch.Client.Tests;

public sealed class MenuRoadTests : MenuTest
{
    [Fact]
    public void ADialogOpensFromItsFileTakesAClickAndGoes()
    {
        var answers = new List<string>();
        Menus.PushConfirmDialog("Leave the city?", "Farewell", _ => answers.Add("yes"), _ => answers.Add("no"), true);
        Assert.Equal(1, Menus.getStackNum());
        Settle();
        Press(Datas.getArString("Common.OK_Button"));
        Assert.Equal(["yes"], answers);
        Settle();
        Assert.Equal(0, Menus.getStackNum());
    }
}
