using Highmarch.Engine;

namespace Highmarch.Client;

// The platform's box for writing is a field of ours over the game. Places are told in units of the screen.
public static partial class NativeCaller
{
    public static float GetMainScreenWidth() => Stage.Current.Screen.X;
    public static float GetMainScreenHeight() => Stage.Current.Screen.Y;

    public static void ShowInputBoxAt(float x, float y, float width, float height, int inputGuid) => NativeInputBox.Instance.Show(new(x, y, width, height), inputGuid);
    public static void ChangeInputBoxAt(float x, float y, float width, float height) => NativeInputBox.Instance.Area = new(x, y, width, height);
    public static void SetInputBoxMaxChars(int maxChars) => NativeInputBox.Instance.MaxChars = maxChars;
    public static void HideInputBox() => NativeInputBox.Instance.Hide();
    public static string GetInputBoxText() => NativeInputBox.Instance.Text;
    public static void SetInputBoxText(string txt) => NativeInputBox.Instance.Text = txt;
}
