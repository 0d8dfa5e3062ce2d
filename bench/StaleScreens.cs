/*
 * Finds texts that an open screen fails to renew. For each screen state and each change, Told
 * plays the screen twice on a fresh stage: once with the change while it is open, once with the
 * change just before its menu opens. Print compares the texts drawn in both and writes those only
 * the open screen has, an arrow, and those only the newly opened one has.
 */
using Highmarch.Client;
using Highmarch.Client.Tests;
using Highmarch.Engine;
using Highmarch.Tests;

namespace Highmarch.Bench;

/// <summary>Lists the screens that tell something else than they would if they were opened now, after time has passed or goods have come.</summary>
internal static class StaleScreens
{
    /// <summary>
    /// In seconds: just over a minute, and forty days.
    /// </summary>
    private const int Passed = 61, Ended = 40 * 24 * 60 * 60;

    private static readonly (string Name, Action Happens)[] changes =
    [
        ("time", static () => Pass(Passed)),
        ("all has ended", static () => Pass(Ended)),
        ("goods", static () =>
        {
            var seed = GameMain.Instance.getSeed();
            // A missing branch counts as empty, so a state without it is left alone.
            foreach (var (key, count) in seed["items"] ?? []) count.Value = _Global.INT64(count) + 3;
            foreach (var (_, city) in seed["resources"] ?? [])
                foreach (var (_, kind) in city)
                    if (kind["a0"] is { } amount) amount.Value = _Global.INT64(amount) / 2;
            foreach (var (_, city) in seed["units"] ?? [])
                foreach (var (_, count) in city) count.Value = _Global.INT64(count) + 7;
            // Each call has its own Try, so one that throws does not keep the others from running.
            Try(() => MyItems.Instance.UpdateAllItemList(seed));
            Try(Resource.Instance.UpdateRecInfo);
            Try(Barracks.Instance.InitTroopList);
            Try(() => Payment.Instance.SubtractGems(7, false));
        }),
    ];

    /// <summary>
    /// The clock jumps in one go and each manager's turn runs once, not once for every second
    /// passed; queue turns come before those of the second.
    /// </summary>
    private static void Pass(int seconds)
    {
        GameMain.unixtime += seconds;
        foreach (var turn in Managers.At(Moment.Queue).Concat(Managers.At(Moment.Second))) Try(turn);
    }

    public static void Print(string? only)
    {
        foreach (var (screen, state) in ScreenStates.All.Select(it => (it.Screen, it.State)))
        {
            if (only != null && !screen.Contains(only, StringComparison.OrdinalIgnoreCase)) continue;
            foreach (var (name, happens) in changes)
            {
                var (followed, opened) = (Told(screen, state, happens, isOpen: true), Told(screen, state, happens, isOpen: false));
                // Sorted, so the order of drawing does not matter, but how often a text appears
                // does.
                if (opened == null || followed == null || followed.Order().SequenceEqual(opened.Order())) continue;
                var (stale, missing) = (Without(followed, opened), Without(opened, followed));
                Console.WriteLine($"{screen}, {state} ({name}): {string.Join(" | ", stale.Take(4))} -> {string.Join(" | ", missing.Take(4))}".ReplaceLineEndings(" "));
            }
        }
    }

    /// <summary>
    /// Each text in others strikes out one equal text: a, a, b without a leaves a, b.
    /// </summary>
    private static List<string> Without(List<string> texts, List<string> others)
    {
        var left = texts.ToList();
        foreach (var text in others) left.Remove(text);
        return left;
    }

    /// <summary>Null for what is no menu.</summary>
    private static List<string>? Told(string screen, string state, Action happens, bool isOpen)
    {
        using var test = new TestStage();
        var stage = test.Stage;
        ContentObjects.Prepare(stage, name => new NamedPicture(name, 10, 10));
        stage.Gui = new(new RecordingPainter()) { Recording = true };
        // Tells whether the change has happened. The handler may be called for several pushes, but
        // only the first may bring the change.
        var has = isOpen;
        if (!isOpen)
            MenuScreens.Menus.RegisterMenuOnPushPrev(_ =>
            {
                if (has) return;
                has = true;
                happens();
            });
        Try(() => ScreenStates.Show(screen, state));
        Play(60);
        if (isOpen) happens();
        else if (!has) return null;
        // One more second passes in both plays, so that what is renewed by the second gets its
        // turn before the texts are read.
        GameMain.unixtime++;
        Play(60);
        // A disabled button's text is put in brackets, so a button that differs only in being
        // disabled shows up as a difference.
        return [.. stage.Gui.Drawn.Where(it => it.Text.Length > 0).Select(it => it.Widget is Button { disabled: true } ? $"({it.Text})" : it.Text)];

        void Play(int frames)
        {
            for (; frames > 0; frames--) stage.Step(0.02f);
        }
    }

    /// <summary>
    /// A screen or manager that throws must not end the whole listing, so the error is dropped and
    /// the play goes on.
    /// </summary>
    private static void Try(Action deed)
    {
        try { deed(); }
        catch (Exception e) when (e is not OutOfMemoryException) { }
    }
}
