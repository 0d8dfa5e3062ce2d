using System.Globalization;
using System.Text.RegularExpressions;
using Highmarch.Client;
using Highmarch.Engine;

namespace Highmarch.Realm.Tests.Chance;

// What he sees.
internal sealed partial class Wanderer
{
    /// <summary>All texts on the screen, for who writes a deed, and for who reads of a find.</summary>
    public string Screen => game.Stage.Has<MenuMgr>()?.GetCurMenuName() + ": " + string.Join(" | ", Drawn.Where(it => it.Text != "").Select(it => it is { Widget: Button { disabled: false }, Enabled: true } ? $"[{it.Text}]" : it.Text)).ReplaceLineEndings(" ");

    /// <summary>For a find on a page that shows no text: what covers it, and what is still on its way.</summary>
    private string Covers => Drawn.Any(it => it.Text != "") ? "" : $"\n    covered: {game.Stage.Has<MenuMgr>()?.netBlock}, idle: {game.Stage.Has<MenuMgr>()?.IsIdle}, drawn: "
        + string.Join(' ', game.Stage.Gui!.Drawn.TakeLast(40).Select(it => $"{it.Widget?.GetType().Name}{it.Area}{it.Text}"));

    /// <summary>All that can be seen, back to front: what lies below the page in front is left out.</summary>
    public IReadOnlyList<GuiDrawn> Drawn
    {
        get
        {
            var all = game.Stage.Gui!.Drawn.Select(it => it with { Enabled = it.Enabled && it.Widget is not UIObject { disabled: true } }).ToList();
            if (game.Stage.Has<MenuMgr>()?.GetCurMenuName() is null or "MainChrom") return all;
            var page = 0;
            for (var i = 0; i < all.Count; i++) if (all[i] is { Widget: null, Area: { Width: > 600, Height: > 600 } }) page = i;
            return [.. all.Skip(page).Where((it, at) => !all.Skip(page + at + 1).Any(over => over is { Widget: null, Area: { Width: > 400, Height: > 200 } } && over.Area.Contains(it.Area.Center)))];
        }
    }

    /// <summary>Whether that menu is in front: news may have come over it.</summary>
    public static bool IsAt(string menu) => MenuMgr.Instance?.GetCurMenuName() == menu;

    /// <summary>Whether a text of that key is on the screen.</summary>
    public bool Shows(string text) => Saying(text).Any();

    /// <summary>All that shows the text of that key, whatever stands in it for "{0}".</summary>
    public IEnumerable<GuiDrawn> Saying(string text) => Words(text) is var words ? Drawn.Where(it => words.IsMatch(it.Text)) : [];

    /// <summary>What stands there for "{0}"; null when no such text is on the screen.</summary>
    public string? Told(string text) => Saying(text).Select(it => Blank(text, it.Text)).LastOrDefault();

    /// <summary>The same of some words that say the text of that key.</summary>
    public static string Blank(string text, string words) => Words(text).Match(words).Groups[1].Value;

    private static Regex Words(string text) => words.GetOrAdd(Datas.getArString(text), static says => new($"^{Blanks.Replace(Regex.Escape(says), "(.*)")}$", RegexOptions.Singleline));

    private static readonly System.Collections.Concurrent.ConcurrentDictionary<string, Regex> words = [];

    [GeneratedRegex(@"\\\{\d+}|%\d\\\$s")]
    private static partial Regex Blanks { get; }

    /// <summary>What could be pressed and shows the text of that key, front-most first.</summary>
    public IEnumerable<GuiDrawn> Buttons(string text) => Saying(text).Reverse().Where(it => it is { Widget: Button { disabled: false }, Enabled: true, Area.Width: > 20 });         // one that pops in is a dot at first

    /// <summary>The buttons with that text that no list cuts.</summary>
    public IEnumerable<GuiDrawn> Whole(string text) => Buttons(text).Where(it => it.Area is { Height: > 30, Bottom: < 950, Y: > 150 });

    private static bool IsWhole(GuiDrawn it) => it.Area is { Bottom: < 950, Y: > 0 } && it.Widget is UIObject { rect: var whole } && it.Area.Height > whole.Height - 2;

    /// <summary>The rows of a list that open something.</summary>
    public IEnumerable<GuiDrawn> Rows() => Drawn.Where(it => it is { Widget: SimpleButton, Area: { Height: > 90, Width: > 400 } });

    /// <summary>What stands beside that, from left to right.</summary>
    public IEnumerable<GuiDrawn> Beside(GuiDrawn it) => Drawn.Where(other => other.Area.Center.Y > it.Area.Y && other.Area.Center.Y < it.Area.Bottom).OrderBy(other => other.Area.X);

    /// <summary>The text that stands nearest above that.</summary>
    public GuiDrawn Above(GuiDrawn it) => Drawn.Where(other => other.Text != "" && other.Area.Center.X > it.Area.X && other.Area.Center.X < it.Area.Right && other.Area.Center.Y < it.Area.Y)
        .MaxBy(other => other.Area.Center.Y);

    /// <summary>The screen but for its numbers, which run by themselves, and all that a press may have set off.</summary>
    private string Look() => Digits.Replace(string.Join('|', game.Stage.Gui!.Drawn.Select(it => $"{it.Widget?.GetType().Name}{(int)it.Area.X / 4},{(int)it.Area.Y / 4}{it.Text}{it.Enabled}")), "0")
        + (game.Stage.Has<MenuMgr>()?.GetCurMenuName() ?? "begins anew") + game.Stage.Has<GameMain>()?.getScenceLevel() + ErrorMgr.Instance.IsShowError() + game.Prompt!.Orders.Count(order => !IsLook(order));

    [GeneratedRegex(@"\d+")]
    private static partial Regex Digits { get; }
}
