using Highmarch.Engine;

namespace Highmarch.Client.Tests;

/// <summary>A stage with a menu manager from its file, and somebody who plays. Each test ends without an error in the log.</summary>
public abstract class MenuTest : IDisposable
{
    private readonly TestStage test = new();

    protected MenuTest()
    {
        ContentObjects.Prepare(Stage, name => new NamedPicture(name, 10, 10));
        Stage.Objects.Classes.Add(typeof(MenuTest).Assembly);
        Stage.Gui = new(new RecordingPainter());
        Player = new(Stage, 0.02f);
        Stage.Objects.Make("MenuMgr");
        Menus.InitMainMenu();
    }

    protected Stage Stage => test.Stage;
    protected TestFiles Files => test.Files;
    protected TestSound Sound => test.Sound;
    protected Pointer Player { get; }
    protected static MenuMgr Menus => MenuMgr.Instance;

    /// <summary>What went wrong so far.</summary>
    protected string Faults => string.Join('\n', test.Log.Lines.Where(l => l.Kind is LogKind.Error or LogKind.Exception).Select(l => l.Text + "\n" + l.Stack));

    /// <summary>The test wanted these.</summary>
    protected void Forgive() => test.Log.Lines.Clear();

    /// <summary>Clicks a button and waits until it has seen its click through.</summary>
    protected void Press(string text)
    {
        Player.ClickOn(text);
        for (var n = 0; n < 25; n++) Player.Frame();
    }

    /// <summary>Frames until all menus stand still.</summary>
    protected void Settle()
    {
        for (var n = 0; n < 200; n++)
        {
            Player.Frame();
            if (Menus.getState() == 3) return;
        }
        Assert.Fail("The menus never stood still.");
    }

    public virtual void Dispose()
    {
        var faults = Faults;
        test.Dispose();
        GC.SuppressFinalize(this);
        Assert.Equal("", faults);
    }
}
