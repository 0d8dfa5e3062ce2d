using System.Globalization;
using Highmarch.Client;

namespace Highmarch.Realm.Tests.Chance;

// Time that passes, and what ends with it.
internal sealed partial class Wanderer
{
    private const int LongWait = 300;   // seconds with an army composed: its target may be gone afterwards, and he is told so
    private const int NewsTake = 5;     // seconds after an end until all screens know of it, and on a slow line three answers more
    private const int Even = 100;       // seconds, far more than a start takes

    private bool isLastSecond;
    private double waited, sat;         // seconds until the press that decides, and with an open page before it
    private long began, pressed;        // the second of the deed, and of its last click
    private int slow;                   // frames that an answer took then
    private List<long> ends = [], ahead = [];       // of works; what lay ahead when he looked was no begin

    private double Time => (realm.Clock.GetUtcNow() - DateTimeOffset.UnixEpoch).TotalSeconds;

    public void Wait(double seconds) => game.Play(seconds);

    public bool Comes(Func<bool> holds, double seconds = 5)
    {
        for (var end = game.Stage.Clock.Now + seconds; !holds() && game.Stage.Clock.Now < end;) Wait(0.1);
        return holds();
    }

    /// <summary>The machine slept for so long: all that should have happened has.</summary>
    public void Sleep(double seconds)
    {
        story.Add($"{(long)seconds} s pass");
        ahead.AddRange(Ends(Now + 1, Now + (long)seconds + Minute));
        realm.Clock.Pass(seconds);
        News();
    }

    /// <summary>A scene's first pictures and a start take more frames on a busy machine: after them the time is the same again.</summary>
    private void EvenTheClock()
    {
        realm.Clock.Pass(Even - Time % Even);
        News();
    }

    public void News()
    {
        Comes(() => !UpdateSeed.Instance.IsAsking, 30);
        GameMain.Instance.invokeUpdateSeedInTime(0);
        Wait(0.2);
        if (!Comes(() => !UpdateSeed.Instance.IsAsking, 30)) Find("the news don't come");
    }

    /// <summary>The screen waits for nothing: on a slow line that takes a while.</summary>
    public bool IsAnswered() => game.Prompt!.IsQuiet && game.Stage.One<NetState>().UnderWay == 0;

    /// <summary>Between opening a page and using it: now and then midnight comes, something of his own ends, or the other ruler does something to him.</summary>
    /// <returns>False when something else lies over it then.</returns>
    public bool MaySitThere()
    {
        var menu = MenuMgr.Instance.GetCurMenuName();
        if (IsMeanwhile || Number(5) > 0 || !Comes(IsAnswered, 20)) return true;
        (promised, game.Prompt!.Delay) = (null, 0);         // on a slow line he would ask for what ends just then
        var midnight = Now - Now % Day + Day;
        var end = Number(2) == 0 ? One(Ends(Now + 2, midnight)) : midnight;
        if (Number(3) > 0 || !Meanwhile(One(Towards)!) || Number(2) == 0)
        {
            Sleep(sat = (end > 0 ? end : midnight) - Time - 1);
            Wait(Number(2) == 0 ? 1.5 : 5);
        }
        Rest();
        return IsAt(menu) && Comes(IsAnswered, 20);
    }

    private void BeThereAtAnEnd()
    {
        isLastSecond = false;
        if (One(Ends(Now + 2, Now + 20_000)) is not (> 0 and var end)) return;
        Sleep(waited = end - Time - 1);
        Wait(Number(15) / 10.0);
        if (IsSeen()) return;
        Comes(IsSeen, 20);          // what loads over the page takes every press
        Wait(0.1);          // until the page is drawn again
    }

    /// <summary>Nothing covers the page, nor did so when it was last drawn.</summary>
    private bool IsSeen() => MenuMgr.Instance is not { netBlock: true } && Drawn.Any(it => it.Text != "");

    /// <summary>Moments in that time at which something of the ruler's ends.</summary>
    private IEnumerable<long> Ends(long from, long to) => Ruler.Seed.Children().Where(node => node.Key is not ("player" or "serverSetting")).SelectMany(node => Numbers(node.Value))
        .Where(moment => moment >= from && moment <= to);

    private static IEnumerable<long> Numbers(HashObject tree) => tree.HasChildren ? tree.SelectMany(child => Numbers(child.Value)) : [tree.Long()];

    /// <summary>Something of his own has ended during this deed. The realm ends it a little before the screens do.</summary>
    public bool HasSeenAnEnd => waited > 0 || ends.Concat(Ends(began, Now + Turn.ClockDifference)).Any(end => end >= began && end <= Now + Turn.ClockDifference);

    /// <summary>He has looked at the page in front for minutes before he pressed.</summary>
    public bool HasWaitedLong => waited + sat > LongWait;

    /// <summary>His machine slept within this deed: what he is told may be news to him.</summary>
    public bool HasSlept => story.Exists(step => step.EndsWith(" s pass", StringComparison.Ordinal));

    /// <summary>Something of his own ended in the very second in which he pressed, after he had read the screen.</summary>
    public bool HasPressedAtAnEnd => ahead.Any(end => Math.Abs(end - pressed) <= Turn.ClockDifference);

    /// <summary>He pressed when a day or an event had just ended, and the news of it were still on their way. Later nothing may offer it any more.</summary>
    public bool HasJustSeenADayEnd => pressed / EventCalendar.Beat != (pressed - NewsTake - 3 * slow / 30) / EventCalendar.Beat || Now / EventCalendar.Beat != pressed / EventCalendar.Beat;
}
