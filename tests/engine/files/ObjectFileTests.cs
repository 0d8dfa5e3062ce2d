using System.Numerics;

namespace Highmarch.Engine.Tests;

public enum Mood { Calm, Angry }

public abstract class Widget : Component
{
    public RectF rect = new(0, 0, 640, 960);
    public GuiStyle? style;
    public bool visible = true;
}

public class TestLabel : Widget
{
    public string txt = "";
    public int Size { get; set; }
    public Mood mood;
    public ITexture? picture;
}

public class TestButton : TestLabel
{
    public TestLabel? caption;
}

public class TestRow : Widget
{
    public TestLabel? name;
}

public class TestList : Widget
{
    public TestRow? template;
    public List<TestRow> rows = [];
    public string[] words = [];
}

public class TestScreen : Widget
{
    public TestLabel? title;
    public Widget? any;
    public TestList? list;
    public SceneObject? effect;
    public SceneObject? marker;
    public TestLabel? other;
    public TestLabel[] others = [];
    public SceneObject? building;
    public Color color;
    public bool created;
    public List<MotionClip> clips = [];

    /// <summary>
    /// Notes whether the title was set and already hung below this object when OnCreate ran. A test
    /// that finds created true thus knows that members are filled before OnCreate.
    /// </summary>
    protected override void OnCreate() => created = title != null && title.Object.Parent == Object;
}

public sealed class ObjectFileTests : StageTest, IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("highmarch").FullName;

    /// <summary>Writes the files, each told as "name: xml".</summary>
    Stage With(params string[] files)
    {
        foreach (var file in files)
        {
            // Only the first colon cuts, so the XML may hold more of them: "City: <object/>" is
            // written to objects/City.xml.
            var cut = file.IndexOf(':');
            var path = Path.Combine(folder, "objects", file[..cut] + ".xml");
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.WriteAllText(path, file[(cut + 1)..].Trim());
        }
        // The services set to null can't be used here, so a test has to keep to what works without
        // settings, web, sound and desktop.
        var made = Stage.Current = new() {
            Services = new() { Log = log, Settings = null!, Web = null!, Sound = null!, Desktop = null!, Files = new ContentFiles(folder, folder, folder) } };
        // Element names such as TestScreen are looked up among the classes added here; without
        // this line the files could not name them.
        made.Objects.Classes.Add(typeof(TestScreen).Assembly);
        // A name that starts with "no" has no picture, which is how "nowhere" becomes a fault
        // below; other names give a picture of 10 by 10.
        made.Pictures = name => name.StartsWith("no") ? null : new NamedPicture(name, 10, 10);
        return made;
    }

    /// <summary>
    /// "button" builds on "text" and adds pictures and a border, while "small" sets nothing but the
    /// font size, so a test can see which style a value came from.
    /// </summary>
    const string Styles = """
        styles: <styles>
          <style name="text" font="title" fontSize="20" textColor="#ff0000" alignment="middlecenter"/>
          <style name="button" base="text" normal="face" active="pressed" border="20,20,20,20"/>
          <style name="small" fontSize="12"/>
        </styles>
        """;

    [Fact]
    public void AScreenStandsAsItsFileTells()
    {
        var at = With(Styles, """
            menu/TestScreen: <TestScreen rect="20,210,600,540" color="0.5,1,0">
              <title rect="70,60,460,40" style="button small" style.border="1,2,3,4" txt="Hello" mood="angry"/>
              <any type="TestButton" picture="gate"><caption txt="inner"/></any>
              <list words="a,b,c">
                <template rect="0,0,600,80"><name txt="row"/></template>
                <rows><item visible="false"/><item name="last"><name txt="x"/></item></rows>
              </list>
              <effect at="1,2,3" turn="90,0,0" scale="2" active="false"><Sprite picture="spark" size="1,2"/></effect>
              <clips><item name="open" length="2"><tracks><item on="title" kind="Alpha" keys="0 0; 1 1"/></tracks><events><item at="1" name="Over"/></events></item></clips>
              <ClipPlayer start="open"/>
            </TestScreen>
            """);
        Assert.Empty(at.Objects.Check("menu/TestScreen"));
        var made = at.Objects.Make("menu/TestScreen")!;
        var screen = made.Get<TestScreen>()!;
        Assert.Equal("TestScreen(Clone)", made.Name);
        Assert.True(screen.created);
        Assert.Equal((new RectF(20, 210, 600, 540), new Color(0.5f, 1, 0)), (screen.rect, screen.color));
        var title = screen.title!;
        Assert.Equal(("title", "Hello", Mood.Angry), (title.Object.Name, title.txt, title.mood));
        // "button small" is applied from left to right: the size 12 of "small" replaces the 20
        // that "button" has from "text", while font, alignment and colour still come from "text".
        Assert.Equal((12, "title", Align.MiddleCenter, Color.Red), (title.style!.FontSize, title.style.Font, title.style.Alignment, title.style.Normal.TextColor));
        // style.border on the element wins over the 20 of "button"; the right side is the second
        // of its four numbers, hence 2.
        Assert.Equal((2f, "pressed"), (title.style.Border.Right, ((NamedPicture)title.style.Active.Background!).Name));
        Assert.Equal("inner", ((TestButton)screen.any!).caption!.txt);
        Assert.Equal(["a", "b", "c"], screen.list!.words);
        // An item without a name is called after its field and its index, so the first becomes
        // "rows0"; the second keeps the name it was given.
        Assert.Equal(["rows0", "last"], screen.list.rows.Select(r => r.Object.Name));
        Assert.Equal((false, "x"), (screen.list.rows[0].visible, screen.list.rows[1].name!.txt));
        // A single number for scale counts for the three axes, so "2" gives (2, 2, 2).
        Assert.Equal((new Vector3(1, 2, 3), new Vector3(2), false), (screen.effect!.LocalPosition, screen.effect.LocalScale, screen.effect.Active));
        Assert.Equal(new Vector2(1, 2), screen.effect.Get<Sprite>()!.Size);
        Assert.Equal("Over", screen.clips[0].Events[0].Name);
        // Keys are pairs of time and value parted by semicolons: from 0 at time 0 to 1 at time 1,
        // a linear ease gives 0.5 halfway.
        Assert.Equal(0.5f, screen.clips[0].Tracks[0].Keys.At(0.5f, MotionEase.Linear).X);
        Assert.Same(made, made.Get<ClipPlayer>()!.Object);
        // Two objects made from one file must not share a style, or a change to the one would show
        // on the other.
        Assert.NotSame(title.style, at.Objects.Make("menu/TestScreen")!.Get<TestScreen>()!.title!.style);
        // A copy has to point at its own children: the name of the copied row is the label inside
        // the copy, not the one of the template.
        var row = screen.list.template!.Object.Copy().Get<TestRow>()!;
        Assert.Equal("row", row.name!.txt);
        Assert.NotSame(screen.list.template.name, row.name);
    }

    [Fact]
    public void ASceneFindsItsOwnObjectsAndTemplatesOfOtherFiles()
    {
        // A reference is a path ("markers/first"), a bare name found deeper down ("label"), or,
        // where the file has no such object, the name of another file ("building/normal").
        var at = With("""
            City: <object name="City">
              <object name="markers"><object name="first" at="0,0,9"/><object name="label"><TestLabel txt="own"/></object></object>
              <object use="building/normal" name="tower" at="5,0,0"/>
              <TestScreen marker="markers/first" building="building/normal" other="label" others="label,tower"/>
            </object>
            """, """
            building/normal: <object layer="3"><TestLabel txt="shared" Size="7"/><object name="roof"/><TestScreen building="City"/></object>
            """);
        // The two files name each other through building, so checking and loading must come to an
        // end in spite of the circle.
        Assert.Empty(at.Objects.Check("City"));
        var city = at.Load("City");
        var screen = city.Get<TestScreen>()!;
        Assert.Equal(("City", new Vector3(0, 0, 9)), (city.Name, screen.marker!.Position));
        Assert.Same(at.Find("City/markers/label")!.Get<TestLabel>(), screen.other);
        // "tower" gets its label from the file it uses, so a reference to a component also reaches
        // what was brought in by use.
        Assert.Equal(["own", "shared"], screen.others.Select(l => l.txt));
        // Layers is a bit mask: layer 3 of the used file becomes 1 << 3, which is 8.
        Assert.Equal(8u, at.Find("tower")!.Layers);
        Assert.NotNull(at.Find("tower/roof"));
        Assert.False(screen.building!.Visible);   // a template stands in no scene
        var built = screen.building.Copy(city);
        // The root element has no name, so the object takes the last part of its file's name, and
        // the copy adds "(Clone)". Standing below the city makes it visible.
        Assert.Equal(("normal(Clone)", true, 7), (built.Name, built.Visible, built.Get<TestLabel>()!.Size));
        // Load throws for a missing file, whereas Template gives null, so callers of Template have
        // to test for it.
        Assert.Throws<FileNotFoundException>(() => at.Load("Cities"));
        Assert.Null(at.Objects.Template("Cities"));
    }

    [Fact]
    public void ASceneThatIsLoadedSoonIsForgottenByARestart()
    {
        var at = With("""City: <object name="City"/>""");
        at.LoadSoon("City");
        at.Step(0.1f);
        // A scene asked for with LoadSoon isn't there after the first step; it takes the second
        // one to bring it.
        Assert.Null(at.Find("City"));
        at.Step(0.1f);
        Assert.NotNull(at.Find("City"));

        // The City loaded above still stands here. The null at the end therefore needs Clear to
        // remove both that scene and the load that is still waiting.
        at.LoadSoon("City");
        at.Step(0.1f);
        at.Clear();
        at.Step(0.1f);
        Assert.Null(at.Find("City"));
    }

    [Fact]
    public void AFileThatStandsOnAnotherChangesItInPlace()
    {
        var at = With("""
            parts/Head: <TestScreen rect="0,0,640,100"><title txt="old" Size="30"/><other txt="kept"/></TestScreen>
            """, """
            menu/Big: <TestScreen use="parts/Head" visible="false"><title txt="new"/></TestScreen>
            """, """
            parts/Tower: <object name="tower"><object name="roof"><object name="flag"><TestLabel txt="old" Size="7"/></object></object></object>
            """, """
            Red: <object use="parts/Tower"><object name="roof"><object name="flag"><TestLabel txt="red"/></object></object></object>
            """);
        Assert.Empty(at.Objects.Check("menu/Big"));
        var screen = at.Objects.Make("menu/Big")!.Get<TestScreen>()!;
        // What the file says itself wins (visible, txt), and what it leaves out stays as in
        // parts/Head: the height of 100, the size 30 and the whole of other.
        Assert.Equal((100f, false, "new", 30, "kept"), (screen.rect.Height, screen.visible, screen.title!.txt, screen.title.Size, screen.other!.txt));
        // The children are title and other. A third would mean that the title element had made a
        // new label instead of changing the one it inherits.
        Assert.Equal(2, screen.Object.Children.Count);
        // Plain objects are matched by name, here roof and then flag. One label comes out, with
        // the new text and the old size 7; a failed match would give two.
        Assert.Equal(["red 7"], at.Objects.Make("Red")!.All<TestLabel>().Select(l => $"{l.txt} {l.Size}"));
    }

    [Fact]
    public void ABrokenFileTellsAllItsFaultsAndStillOpens()
    {
        // Nearly every element here has a fault of its own, to show that reading goes on after a
        // fault instead of stopping at the first.
        var at = With(Styles, "parts/Loop: <TestScreen use=\"parts/Loop\"/>", """
            menu/Bad: <TestScreen rect="1,2,3" visibel="true">
              <title txt="good" mood="angri" Size="many" style="buton"/>
              <titel txt="x"/>
              <any txt="x"/>
              <list><rows><row/><item type="TestLabel"/></rows></list>
              <other picture="nowhere" use="parts/Heat"/>
              <effect wide="3"><Spritte/></effect>
              <TestScreen marker="titl" style="button" style.bordr="1"/>
            </TestScreen>
            """, "menu/Cut: <TestScreen><title></TestScreen>");
        var told = at.Objects.Check("menu/Bad").Select(f => f.ToString()).ToList();
        string[] expected =
        [
            "objects/menu/Bad.xml, line 1: TestScreen has no \"visibel\". Did you mean \"visible\"?",
            "line 1: Widget.rect: \"1,2,3\" was found where it takes a rectangle \"x,y,width,height\".",
            "line 2: there is no style \"buton\". Did you mean \"button\"?",
            "line 2: TestLabel.mood: \"angri\" is no Mood. Did you mean \"Angry\"?",
            "line 2: TestLabel.Size: \"many\" was found where it takes a whole number (Int32).",
            "line 3: TestScreen has no \"titel\". Did you mean \"title\"?",
            "line 4: TestScreen.any is a Widget: tell its class with type=\"…\".",
            "line 5: TestList.rows is a list: it holds <item/> elements, not \"row\".",
            "line 5: TestList.rows holds a TestRow, and \"TestLabel\" is none.",
            "line 6: there is no file \"parts/Heat\" to use.",
            "line 6: TestLabel.picture: there is no picture \"nowhere\".",
            "line 7: an object has no \"wide\".",
            "line 7: there is no component \"Spritte\". Did you mean \"Sprite\"?",
            "line 8: GuiStyle has no \"bordr\". Did you mean \"Border\"?",
            "line 8: TestScreen.marker: there is neither an object \"titl\" in this file nor such a file. Did you mean \"title\"?",
        ];
        // The order isn't compared, only that each text occurs; the count that follows catches
        // faults nobody expected.
        foreach (var one in expected) Assert.Contains(told, t => t.Contains(one));
        Assert.Equal(expected.Length, told.Count);
        // The title's other attributes are faulty, yet its good text is still set.
        Assert.Equal("good", at.Objects.Make("menu/Bad")!.Get<TestScreen>()!.title!.txt);
        // Both Check and Make have run by now, and still the log has just one line for each fault.
        Assert.Equal(expected.Length, log.Lines.Count);
        // XML that can't be parsed gives one fault with the parser's own message, since there are
        // no elements to go on with.
        Assert.Contains("line 1: The 'title' start tag", Assert.Single(at.Objects.Check("menu/Cut")).ToString());
        Assert.Contains("uses itself", Assert.Single(at.Objects.Check("parts/Loop")).ToString());
        Assert.Contains("Did you mean \"menu/Bad\"?", Assert.Single(at.Objects.Check("menu/Bat")).ToString());
    }

    [Fact]
    public void StylesTellTheirFaultsOnce()
    {
        // a and b stand on each other, c stands on a missing style, and the second file names a
        // again. The style e is sound itself and only stands on c, so it must add no fault.
        var at = With("""
            styles: <styles>
              <style name="a" base="b" fontsize="3"/>
              <style name="b" base="a"/>
              <style name="c" base="d" bordr="1"/>
              <style name="e" base="c"/>
            </styles>
            """, "styles/more: <styles><style name=\"a\"/></styles>");
        // Each fault is reduced to the one phrase it contains, with its quotes removed. Single
        // throws if a fault fits no phrase or several, and sorting makes the order of the faults
        // irrelevant.
        Assert.Equal(["a already", "a stands on itself", "b stands on itself", "has no bordr", "has no fontsize", "no style d"], at.Objects.CheckStyles()
            .Select(f => new[] {
                "a already", "a stands on itself", "b stands on itself", "has no bordr",
                "has no fontsize", "no style d" }.Single(f.Text.Replace("\"", "").Contains))
            .Order());
    }

    [Fact]
    public void TheFirstVersionOfAScreenOpensAtOnce()
    {
        // The style is renamed after the class TestLabel in small letters, which lets the first
        // version pick it for the title.
        var at = With(Styles.Replace("\"button\"", "\"testlabel\""), "none: <object/>");
        var text = FirstVersion.Of(typeof(TestScreen), at.Objects);
        Assert.Contains("<title rect=\"20,20,290,40\" style=\"testlabel\"/>", text);
        // This makes a new stage over the same folder, so the styles file written above is still
        // found when the text names its style.
        at = With("first: " + text);
        Assert.Empty(at.Objects.Check("first"));
        // The field is declared as the abstract Widget, so the text has to tell a class that can
        // be made.
        Assert.NotNull(at.Objects.Make("first")!.Get<TestScreen>()!.any);
    }

    public void Dispose() => Directory.Delete(folder, true);
}
