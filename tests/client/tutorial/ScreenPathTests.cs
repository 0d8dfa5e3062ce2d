/*
 * Checks that ScreenPath turns a dotted path into the rectangle on the screen where that element
 * is drawn. The constructor writes a layout for the nested menu Pointed, pushes it and lets it
 * come to rest. Look then asks for a path, lets one frame be drawn and asks again, since the place
 * is read from the drawing.
 */
namespace Highmarch.Client.Tests;

public sealed class ScreenPathTests : MenuTest
{
    private sealed class Pointed : WYXMenu
    {
        public ToolBar tabs = null!;
        public UIList rows = null!;
        private readonly UIObject[] all;

        public Pointed() => all = new UIObject[2];

        public override void Init()
        {
            base.Init();
            rows.Init();
            (all[0], all[1]) = (tabs, rows);
            rows.AddItem(Object.Add<Button>());
            rows.getItem(0)!.rect = new(5, 0, 40, 30);
            ((Button)rows.getItem(0)!).txt = "go";
        }

        public override void DrawItem()
        {
            tabs.Draw();
            rows.Draw();
        }
    }

    public ScreenPathTests()
    {
        Files["Prefabs/menu/Pointed"] =
            """<Pointed rect="0,100,640,860"><tabs rect="10,20,205,50" toolbarStrings="one,two"/><rows rect="100,300,200,0" growDown="true"/></Pointed>""";
        Menus.InitMainMenu();
        Menus.PushMenu("Pointed", null, "trans_immediate");
        Settle();
        for (var n = 0; n < 50; n++) Player.Frame();   // it swings in
    }

    private string? Look(string path)
    {
        ScreenPath.Place(path);   // the first look asks
        Player.Frame();
        return ScreenPath.Place(path) is { } at ? $"{at.X:0},{at.Y:0},{at.Width:0},{at.Height:0}" : null;
    }

    /// <summary>
    /// Offsets of the parents add up: the menu at 0,100, the rows at 100,300 and the button at 5,0
    /// give 105,400. The private array leads to the same button as getItem(0). A missing menu,
    /// field or index, an empty getItem() and square brackets give null, not an exception.
    /// </summary>
    [Theory]
    [InlineData("Pointed.tabs", "10,120,205,50")]
    [InlineData("Pointed.tabs.arrayItem1", "115,120,100,50")]
    [InlineData("Pointed.rows.getItem(0)", "105,400,40,30")]
    [InlineData("Pointed.all.arrayItem1.items.arrayItem0", "105,400,40,30")]
    [InlineData("Pointed.rows.getItem(7)", null)]
    [InlineData("Pointed.rows.getItem()", null)]
    [InlineData("Pointed.rows[0]", null)]
    [InlineData("Pointed.nothing.getItem(0)", null)]
    [InlineData("Absent.tabs", null)]
    public void APathLeadsToWhatIsDrawn(string path, string? place) => Assert.Equal(place, Look(path));

    [Fact]
    public void WhatIsNotDrawnAnyMoreHasNoPlace()
    {
        Assert.NotNull(Look("Pointed.tabs"));
        ((ToolBar)ScreenPath.Find("Pointed.tabs")!).visible = false;
        // The menu stays open and the bar stays in its field; frames that pass without drawing it
        // are what take its place away.
        for (var n = 0; n < 3; n++) Player.Frame();
        Assert.Null(ScreenPath.Place("Pointed.tabs"));
    }
}
