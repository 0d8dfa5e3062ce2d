using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>An amount up to a maximum, chosen with a slider or written into a box: each follows the other.</summary>
public sealed class CountField
{
    private readonly Slider slider;
    private readonly InputText? box;

    /// <summary>A box that <paramref name="hidesZero"/> stands empty while 0 is written.</summary>
    public CountField(Slider slider, InputText? box, bool hidesZero = false)
    {
        (this.slider, this.box) = (slider, box);
        slider.valueChangedFunc = value => Choose(value, true);
        if (box == null) return;
        box.type = Keyboard.NumberPad;
        box.filterInputFunc = (_, text) =>
        {
            Choose(Read(text), false);
            return hidesZero && Value == 0 || Min > 0 && _Global.FilterStringToNumberStr(text).Length == 0 ? "" : _Global.ToString(Value);
        };
        box.inputDoneFunc = text =>
        {
            Choose(Read(text), false);
            return _Global.ToString(Value);
        };
        FormFields.Init(null, box);     // a click on the next amount begins to write there at once
    }

    /// <summary>While the box is being written in it may be empty; that counts as the least.</summary>
    public long Min { get; set; }
    /// <summary>Where the slider ends.</summary>
    public long Max { get; private set; }
    /// <summary>The highest number that can be written, when that is more than the slider reaches.</summary>
    public long? MaxWritten { get; set; }
    /// <summary>For now no more than this can be chosen, whatever the range is.</summary>
    public long Limit { get; set; } = long.MaxValue;
    public long Value { get; private set; }

    /// <summary>Told when the player has chosen another amount.</summary>
    public Action<long>? Changed { get; set; }

    /// <summary>Takes another range. The amount is kept within it, and nobody is told.</summary>
    public void Show(long max, long value)
    {
        Max = Math.Max(Min, max);
        slider.Init(Min, Max);
        Put(value);
    }

    /// <summary>Ends the writing: what is written stands. To be called before the field goes out of sight.</summary>
    public void EndWriting()
    {
        if (box == null || InputText.GetActiveTarget() != box) return;
        InputText.closeActiveInput();
        box.setDone();
    }

    /// <summary>Sets the number as if the player had chosen it.</summary>
    public void Choose(long value) => Choose(value, true);

    private void Choose(long value, bool write)
    {
        var before = Value;
        if (write) Put(value);
        else Take(value);
        if (Value != before) Changed?.Invoke(Value);
    }

    private void Take(long value) => slider.SetCurValue(Math.Min(Max, Value = Math.Clamp(value, Min, Math.Max(Min, Math.Min(MaxWritten ?? Max, Limit)))));

    private void Put(long value)
    {
        Take(value);
        if (box == null) return;
        box.txt = Stage.Current.One<NumberTexts>()[Value];
        box.setKeyboardTxt(box.txt);   // it may be written in just now
    }

    private static long Read(string text) => _Global.INT64(_Global.FilterStringToNumberStr(text));
}
