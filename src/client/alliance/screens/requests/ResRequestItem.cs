using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>One of the goods that the alliance is asked for: a slider with a few usual amounts, and a field for any other.</summary>
public sealed class ResRequestItem : UIObject
{
    private const int Digits = 9;
    public static readonly long[] values = [0, 500_000, 1_000_000, 2_000_000, 3_000_000];
    public static readonly string[] captions = ["0", "500k", "1m", "2m", "3m"];

    public Slider resourceBar = null!;
    public Label lblIcon = null!;
    public InputText txt = null!;
    public ComposedUIObj com = null!;
    /// <summary>Called with the amount of the step that was chosen.</summary>
    public Action<long>? ResourceBarChangingFunc;

    public void Init(int type)
    {
        lblIcon.Background = Resource.Instance.getResourceTexure(type);
        (txt.type, txt.maxChar, txt.filterInputFunc) = (Keyboard.NumberPad, Digits, InputText.FilterInputForNumber);
        com.rect = rect;
        com.component = [lblIcon, resourceBar, txt];
        com.Init();
        FormFields.Init(null, txt);     // a click on the next amount begins to write there at once
        resourceBar.valueChangedFunc = resBarChanging;
        InitValue(0);
    }

    public void InitValue(long val)
    {
        resourceBar.Init(values.Length - 1);
        resourceBar.SetCurValue(val);
        Write(val);
    }

    private void resBarChanging(long val)
    {
        Write(val);
        ResourceBarChangingFunc?.Invoke(val);
    }

    private void Write(long val)
    {
        txt.txt = values[val].ToString(CultureInfo.InvariantCulture);
        txt.setKeyboardTxt(txt.txt);
    }

    public long GetValue() => _Global.INT64(txt.txt);

    public override void Draw() => com.Draw();
}
