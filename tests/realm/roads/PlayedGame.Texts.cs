using System.Text.RegularExpressions;

namespace Highmarch.Tests;

// What is pressed is found by the text that it shows, wherever a screen has put it.
public abstract partial class PlayedGame
{
    /// <summary>A text on the screen, in canvas units, and whether what shows it can be pressed.</summary>
    public readonly record struct Shown(int X, int Y, int Width, int Height, bool IsOn, string Text)
    {
        public (int X, int Y) Middle => (X + Width / 2, Y + Height / 2);
    }

    public bool Shows(string text) => Texts.Any(shown => shown.Text == text);

    public void WaitForText(string text) => WaitFor(() => Shows(text), $"text \"{text}\"");

    /// <summary>Taps a slot of the city until a screen with that text comes: the city takes a while at first.</summary>
    public void OpenSlot(int slot, string text)
    {
        WaitFor(() => !Shows(text), $"city after \"{text}\"");          // the same screen may still slide out
        Until(() => TapSlot(slot), () => Shows(text), $"screen with \"{text}\"");
    }

    /// <summary>Presses what shows that text, the one in front where several do, as soon as it stands still, until the screen says something else.</summary>
    public void Press(string text, int nth = 0) => Press(text, null, nth);

    /// <summary>The same, until the game has answered so.</summary>
    public void Press(string text, Func<bool>? answered, int nth = 0)
    {
        WaitFor(() =>
        {
            if (answered?.Invoke() == true) return true;
            if (Standing(text, nth) is not var (x, y)) return false;
            var before = Words();
            Click(x, y);
            for (var i = 0; i < 25; i++)
            {
                Pass(0.2);
                if (answered?.Invoke() ?? Words() != before) return true;
            }
            return false;
        }, $"answer to a click on \"{text}\" among {string.Join(", ", Texts.Select(shown => shown.Text))}");
    }

    /// <summary>One click on what shows that text, if it stands still, whatever comes of it.</summary>
    public void Tap(string text)
    {
        if (Standing(text, 0) is var (x, y)) Click(x, y);
    }

    /// <summary>Where that stands; what still slides would take a click elsewhere.</summary>
    private (int X, int Y)? Standing(string text, int nth)
    {
        if (Find(text, nth) is not { IsOn: true } there) return null;
        Pass(0.25);
        return Find(text, nth) is { IsOn: true } still && still.Middle == there.Middle ? still.Middle : null;
    }

    private Shown? Find(string text, int nth) => Texts.Where(shown => shown.Text == text).Reverse().Skip(nth).Cast<Shown?>().FirstOrDefault();

    /// <summary>What the screen says, without the numbers that run by themselves.</summary>
    private string Words() => Digits().Replace(string.Join('|', Texts.Select(shown => shown.Text)), "");

    [GeneratedRegex(@"\d+")]
    private static partial Regex Digits();
}
