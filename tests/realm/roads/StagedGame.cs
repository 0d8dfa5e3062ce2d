using Highmarch.Client;
using Highmarch.Engine;
using Highmarch.Tests;
using SkiaSharp;

namespace Highmarch.Realm.Tests;

/// <summary>
/// The whole game without a window: a pointer clicks on what is drawn, and the game's time passes as fast as the machine allows.
/// </summary>
public sealed class StagedGame : PlayedGame
{
    private const double Patience = 120, Glance = 0.1;

    /// <summary>All roads share what was painted once, also in a run before: each of them would be busy with it for half of its time.</summary>
    private static readonly PaintedPictures Painted = new(Path.Combine(AppContext.BaseDirectory, "pictures"), budget: 1 << 30);

    private readonly TestRealm realm;
    private readonly RunningGame game;
    private readonly Pointer pointer;
    private readonly SkiaPainter painter = new();
    private readonly PassingPainter passing;
    private readonly bool isAlone;
    private bool hasEnded;

    /// <param name="isAlone">The realm ends with the game.</param>
    /// <param name="asks">Who has not agreed to what is kept of him is asked.</param>
    public StagedGame(string data, TestRealm realm, bool isAlone = true, bool asks = false) : base(data)
    {
        (this.realm, this.isAlone) = (realm, isAlone);
        var settings = Path.Combine(data, "data", "settings.txt");
        if (!File.Exists(settings)) SafeFile.Write(settings, "worldboss_init\tint\t1\n");       // the map's view doesn't fly to the great beast, away from what is clicked
        game = new(realm, passing = new(painter), data);
        TextureMgr.Instance.Painters = Painted.Find;
        game.Stage.Gui!.Recording = true;
        pointer = new(game.Stage, Step);
        if (asks) PrivacyPolicyMenu.isChecked = false;
        game.Client.Log.Write(LogKind.Line, "Playing on the stage");
    }

    public TestRealm Realm => realm;

    protected override double Time => game.Stage.Clock.Now;

    public override string Log
    {
        get { lock (game.Client.Log.Lines) return string.Join('\n', game.Client.Log.Lines.Select(line => $"{line.Kind.ToString().ToUpperInvariant()} {line.Text}\n{line.Stack}")); }
    }

    public override IReadOnlyList<Shown> Texts =>
        [.. game.Stage.Gui!.Drawn.Where(it => it.Text != "").Select(it =>
            new Shown(Whole(it.Area.X), Whole(it.Area.Y), Whole(it.Area.Width), Whole(it.Area.Height), it.Enabled, it.Text.ReplaceLineEndings(" ")))];

    private static int Whole(float value) => (int)MathF.Round(value, MidpointRounding.AwayFromZero);

    public override SKBitmap Look()
    {
        var picture = new SKBitmap(new SKImageInfo(Fit.Width, Fit.Height, SKColorType.Bgra8888, SKAlphaType.Opaque));
        using var canvas = new SKCanvas(picture);
        Take();
        passing.Paints = true;
        game.Stage.Draw(canvas);
        passing.Paints = false;
        return picture;
    }

    /// <summary>The next answer of that endpoint takes so many seconds.</summary>
    public void Hold(string endpoint, double seconds) => game.Line.Change(endpoint, answer =>
    {
        for (var end = Time + seconds; Time < end;) Thread.Sleep(1);
        return answer;
    });

    /// <summary>From now on whatever comes has to be painted first, which takes so many seconds, and is drawn without it. With 0 all is there again.</summary>
    public void PaintSlowly(double seconds)
    {
        TextureMgr.Instance.Painters = seconds > 0 ? new SlowPictures(Painted.Find, () => Time, seconds).Find : Painted.Find;
        painter.Wait.Most = game.Stage.PictureWait.Most = seconds > 0 ? PictureWait.Short : float.PositiveInfinity;
    }

    /// <summary>Films how the screen changes, and tells what is wrong with that. A picture of all frames is kept then.</summary>
    /// <param name="isStraight">Nothing but what was there and what comes may be seen.</param>
    /// <param name="isPageOnPage">Each of two pages brings a head of its own.</param>
    public IReadOnlyList<string> Film(string what, Action change, bool isStraight = false, bool isPageOnPage = false)
    {
        using var film = new Film();
        (game.Takes, passing.Paints) = (film.Take, true);
        change();
        (game.Takes, passing.Paints) = (null, false);
        var faults = film.Faults(isStraight, isPageOnPage).Select(fault => $"{what}, {fault}").ToList();
        if (faults.Count == 0 && Environment.GetEnvironmentVariable("FILMS") == null) return faults;
        var path = Path.Combine(Path.GetTempPath(), $"highmarch-{what.Replace(' ', '-')}.png");
        film.Save(path);
        return [.. faults.Take(4), .. faults.Count > 0 ? (string[])[$"    {path} shows it"] : []];
    }

    /// <summary>Whether something slides is seen without painting it.</summary>
    public override SKBitmap WaitForStill(int looks = 1)
    {
        var (last, equal) = (Places(), 0);
        WaitFor(() =>
        {
            Pass(0.2);
            var now = Places();
            equal = now.SequenceEqual(last) ? equal + 1 : 0;
            last = now;
            return equal == looks;
        }, "still picture");
        return Look();

        (RectF, string)[] Places() => [.. game.Stage.Gui!.Drawn.Select(it => (it.Area, it.Text))];
    }

    /// <summary>Two rulers may play in turn.</summary>
    private void Take() => (Stage.Current, Gui.Current) = (game.Stage, game.Stage.Gui!);

    private void Step()
    {
        Take();
        game.Step();
        realm.Realm.Files.Rest();       // a test reads what the realm has written down
    }

    public override void Pass(double seconds)
    {
        for (var end = Time + seconds; Time < end;) pointer.Frame();
    }

    public override void WaitFor(Func<bool> test, string what)
    {
        for (var end = Time + Patience; !test(); Pass(Glance))
        {
            ThankForWelcome();
            if (Time > end) throw new TimeoutException($"There was no {what}; {SavePicture()} shows the screen.\n{Log}");
        }
    }

    public override void Click(int x, int y)
    {
        pointer.Move(new(x, y));
        Pass(0.05);
        pointer.Down(new(x, y));
        Pass(0.05);
        pointer.Up(new(x, y));
        Pass(0.05);
    }

    public override void Drag(int fromX, int fromY, int toX, int toY)
    {
        pointer.Move(new(fromX, fromY));
        pointer.Down(new(fromX, fromY));
        for (var i = 1; i <= 10; i++) pointer.Move(new(fromX + (toX - fromX) * i / 10, fromY + (toY - fromY) * i / 10));
        Pass(0.05);
        pointer.Up(new(toX, toY));
    }

    /// <summary>Holds a thing until it comes off its place, and carries it to another.</summary>
    public void Carry((int X, int Y) from, (int X, int Y) to)
    {
        pointer.Move(new(from.X, from.Y));
        pointer.Down(new(from.X, from.Y));
        Pass(0.8);
        pointer.Move(new((from.X + to.X) / 2, (from.Y + to.Y) / 2));
        Pass(0.1);
        pointer.Move(new(to.X, to.Y));
        Pass(0.2);
        pointer.Up(new(to.X, to.Y));
        Pass(1.5);
    }

    public override void Wheel(int x, int y, int notches)
    {
        pointer.Move(new(x, y));
        for (var i = Math.Abs(notches); i > 0; i--)
        {
            pointer.Wheel(Math.Sign(notches));
            Pass(0.06);
        }
    }

    public override void Type(string text) => pointer.Type(text);

    public override void Key(string name) => pointer.Key(name switch
    {
        "Escape" => GuiKey.Escape,
        "ctrl+a" => GuiKey.SelectAll,
        _ => throw new ArgumentException($"What is the key {name}?"),
    });

    public override int Close()
    {
        game.Client.Desktop.Close();
        var faults = game.Faults.ToList();
        Dispose();
        Assert.Empty(faults);
        Assert.DoesNotContain("This realm does not answer", Log);
        return 0;
    }

    public override void Dispose()
    {
        if (hasEnded) return;
        hasEnded = true;
        game.Dispose();
        if (isAlone) realm.Dispose();
        painter.Dispose();
    }
}
