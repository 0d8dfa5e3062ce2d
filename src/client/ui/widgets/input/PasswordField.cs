using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Shows a star for each letter.</summary>
public class PasswordField : TextField
{
    private string star = "";

    protected override string Shown => star.Length == txt.Length ? star : star = new('*', txt.Length);

    protected override Keyboard? TouchScreenKeyboardOpen(string text, int keyboardType, bool autocorrection, bool multiline) =>
        Stage.Current.Gui?.OpenKeyboard(text, keyboardType, multiline, secure: true);
}
