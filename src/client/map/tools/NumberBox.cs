using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A box that takes whole numbers up to a highest one. While it is written it may stand empty; left empty it becomes the lowest.</summary>
public sealed class NumberBox
{
    private readonly InputText box;
    private readonly int highest;

    public NumberBox(InputText box, int highest, Action<int>? done = null)
    {
        (this.box, this.highest) = (box, highest);
        box.type = Keyboard.NumberPad;
        box.filterInputFunc = (_, text) => Filter(text, highest);
        box.inputDoneFunc = text =>
        {
            var value = Math.Clamp(Read(text), 1, highest);
            done?.Invoke(value);
            return _Global.GetString(value);
        };
        box.Init();
    }

    /// <summary>Within 1 and the highest, whatever stands in the box.</summary>
    public int Value
    {
        get => Math.Clamp(Read(box.txt), 1, highest);
        set => box.txt = _Global.GetString(value);
    }

    /// <summary>Only digits, and no more than the highest: "0125" becomes "125", "0" nothing.</summary>
    internal static string Filter(string text, int highest) => Math.Min(Read(text), highest) is var value and not 0 ? _Global.GetString(value) : "";

    private static int Read(string text) =>
        (int)Math.Min(int.MaxValue, _Global.INT64(_Global.FilterStringToNumberStr(text) is { Length: > 18 } many ? many[..18] : _Global.FilterStringToNumberStr(text)));
}
