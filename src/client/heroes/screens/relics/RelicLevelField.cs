using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A field for a number from 1 to a maximum. It may stand empty while it is written in.</summary>
internal static class RelicLevelField
{
    /// <param name="written">Told of each number while it is written.</param>
    /// <param name="finish">Makes of the written number the final one.</param>
    public static void Wire(InputText field, int most, Action<int>? written = null, Func<int, int>? finish = null)
    {
        FormFields.Init(null, field);
        field.type = Keyboard.NumberPad;
        field.txt = "1";
        field.handleTextClicked = () => InputText.getKeyBoard()?.Editor.Select(0, field.txt.Length);      // what is typed takes its place
        field.filterInputFunc = (_, text) =>
        {
            if (_Global.FilterStringToNumberStr(text).Length == 0) return "";
            written?.Invoke(Number(text, most));
            return Text(Number(text, most));
        };
        field.inputDoneFunc = text => Text(finish?.Invoke(Number(text, most)) ?? Number(text, most));
    }

    public static int Read(InputText field) => Math.Max(1, _Global.INT32(field.txt));

    private static int Number(string text, int most) => (int)Math.Clamp(_Global.INT64(_Global.FilterStringToNumberStr(text)), 1, most);
}
