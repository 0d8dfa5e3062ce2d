/*
 * Checks how XAMLResReader turns markup into a tree of frames and elements, and how ObjectFactory
 * finds the classes by their names. Read passes a text as a UTF-8 stream and, if a screen object
 * is given, hands it over as UIMenu.ThisMenu. RefName and OnClick are then resolved against the
 * members of that object. Faulty texts must end in an exception that names the fault and carries
 * the line.
 */
using System.Reflection;
using System.Text;

namespace Highmarch.Client.Tests;

public sealed class LayoutReaderTests : IDisposable
{
    private readonly TestStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void AFileBecomesATreeThatKnowsItsScreen()
    {
        var screen = new Screen();
        var root = (UIFrame)Read("""
            <WYXMenu Name="Top">
              <!-- a comment is no content -->
              <Grid Name="Bar" Border="{1, 2, 3, 4}" WYXMenu.inDeep="4">
                <Grid.ColumnDefinitions><ColumnDefinition Width="100"/><ColumnDefinition Width="*1" MaxWidth="70"/></Grid.ColumnDefinitions>
                <ContainRef Grid.Col="1" Grid.Row="0" Name="Slot">
                  <ObjToUI RefName="title" Text="Gold" ContainRef.deep="2" ContainRef.lockType="LockSize" ContainRef.hFill="DockRight" ContainRef.vFill="Center"/>
                  <Button Text="Go" OnClick="Go" ContainRef.deep="1"/>
                  <Panel/>
                </ContainRef>
              </Grid>
            </WYXMenu>
            """, screen)!;
        var grid = (Grid)root.FindItem("Bar")!;
        Assert.Equal((100u, 1u, 70u), (grid.Col(0).Value, grid.Col(1).Weight, grid.Col(1).Max));
        // The border is 1 + 2 across and 3 + 4 down, 10 in all.
        Assert.Equal(10, grid.Border.Horizontal + grid.Border.Vertical);
        var slot = (UIObjContainForLayout)grid.FindItem("Slot")!;
        // The value was given for the whole file and is found from a frame two steps below the
        // root.
        Assert.Same(screen, slot.GetValue(UIMenu.ThisMenu));
        // The Panel is a frame and not counted as an element. The elements are ordered by depth,
        // so the button of depth 1 comes before the title of depth 2, although it is written after
        // it.
        Assert.Equal((2, (uint)1), (slot.Count, slot.GetUIItem(0).deep));
        Assert.Equal((FillHorizon.DockRight, FillVertical.Center, LockType.LockSize), (slot.GetUIItem(1).hFill, slot.GetUIItem(1).vFill, slot.GetUIItem(1).lockType));
        Assert.Same(screen.title, slot.GetElement(1).RealObj);
        Assert.Equal("Gold", screen.title.txt);
        ((SimpleButton)slot.GetElement(0).RealObj!).XmlOnClick!();
        Assert.Equal(1, screen.Gone);
        root.VisitItems((frame, level, _) =>
        {
            // The grid's inDeep of 4 counts towards the level, so the slot is visited at 6 and not
            // at 2.
            if (frame == slot) Assert.Equal(6u, level);
            return true;
        }, 0, null);
    }

    /// <summary>
    /// Names are matched with their case, so "panel" and "width" are unknown although Panel and
    /// Width exist. An attribute with a dot must name the type of the parent: Panel.Col is refused
    /// inside a Grid. Grid.Row and Grid.Col are arguments for AddItem, so a row without a column,
    /// or a row of -1, finds no method that fits.
    /// </summary>
    [Theory]
    [InlineData("", null)]
    [InlineData("<?xml version=\"1.0\"?><Panel/>", "Not found data type: xml")]
    [InlineData("<!-- first --><Panel/>", "Not found data type: #comment")]
    [InlineData("<Panel>text</Panel>", "Not found data type: #text")]
    [InlineData("<panel/>", "Not found data type: panel")]
    [InlineData("<Panel xmlns=\"a:\"/>", "Not found data type: a:Panel")]
    [InlineData("<ColumnDefinition Heigth=\"1\"/>", "Cann't Write Value: ColumnDefinition.Heigth")]
    [InlineData("<ColumnDefinition width=\"1\"/>", "Cann't Write Value: ColumnDefinition.width")]
    [InlineData("<Panel\nxmlns:a=\"b\"/>", "Found Depend property: xmlns:a Lost")]
    [InlineData("<Panel A.B=\"1\"/>", "Invalid Argument format:A.B")]
    [InlineData("<Grid><Panel Panel.Col=\"1\"/></Grid>", "Invalid Argument format:Panel.Col")]
    [InlineData("<Grid>\n<Panel Grid.Row=\"1\"/></Grid>", "Search Method: AddItem Lost")]
    [InlineData("<Grid><Panel Grid.Row=\"-1\" Grid.Col=\"0\"/></Grid>", "Search Method: AddItem Lost")]
    [InlineData("<Grid><Panel.Border/></Grid>", "Invalid Type:Grid")]
    [InlineData("<Panel MinWidth=\"-1\"/>", "cann't cast :-1\ttype:String\ttarget type:UInt32")]
    [InlineData("<!DOCTYPE a [<!ENTITY b SYSTEM \"file:///etc/passwd\">]><Panel/>", "")]
    public void AFaultIsToldWithItsLine(string text, string? message)
    {
        // A null message marks the case in which reading gives null and does not throw.
        if (message == null)
        {
            Assert.Null(Read(text));
            return;
        }
        var e = Record.Exception(() => Read(text));
        Assert.NotNull(e);
        Assert.Contains(message, e.Message);
        if (text.Contains('\n')) Assert.Equal(text.IndexOf("<Panel\n", StringComparison.Ordinal) == 0 ? 1 : 2, XAMLResReader.LineOf(e));
    }

    [Fact]
    public void ANameCanBeGivenOnlyOnce()
    {
        Assert.Equal("Same TypeName: Grid", Assert.Throws<InvalidOperationException>(() => ObjectFactory.Regist(typeof(Panel), "Grid")).Message);
        // The reader creates objects without arguments, so a class that has no public constructor
        // for that is refused when it is registered, not when a layout first uses it.
        Assert.Equal("Type Must have public defConstruct: Odd", Assert.Throws<InvalidOperationException>(() => ObjectFactory.Regist(typeof(CUIWithTile), "Odd")).Message);
    }

    [Fact]
    public void EveryMarkedClassCanBeNamed() => Assert.All(typeof(ObjectFactory).Assembly.GetTypes(), type =>
    {
        // A mark without a name registers its class as "@" plus the class name. Inherited marks
        // are not looked at, so a derived class needs its own.
        if (type.GetCustomAttribute<UIFrameLayoutAttribute>(false) is { } mark) Assert.Same(type, ObjectFactory.FindFrameLayoutInfo(mark.TypeName ?? "@" + type.Name).ObjType);
    });

    private static object? Read(string text, object? screen = null) =>
        XAMLResReader.ReadFile(new MemoryStream(Encoding.UTF8.GetBytes(text)), screen == null ? null : new Dictionary<string, object> { [UIMenu.ThisMenu] = screen });

    private sealed class Screen
    {
        public readonly SimpleLabel title = new();
        public int Gone { get; private set; }
        /// <summary>
        /// The handler is private and takes an argument, while XmlOnClick is called without one:
        /// binding has to find the method all the same and fill the parameter.
        /// </summary>
        private void Go(object? with) => Gone++;
    }
}
