using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>
/// Fields that are filled in one after the other: a click leads from one straight to another, and so do the tab and return keys. In the last one the
/// return key presses the form's main button. From a form of a single field the tab key leads to the next one that stands below it.
/// </summary>
public sealed class FormFields
{
    private readonly Button? main;
    private readonly InputText[] fields;

    private FormFields(Button? main, InputText[] fields) => (this.main, this.fields) = (main, fields);

    /// <summary>Makes the fields ready, as their own Init does.</summary>
    /// <param name="main">None where it would spend something at once: no key does that.</param>
    public static void Init(Button? main, params InputText[] fields)
    {
        var form = new FormFields(main, fields);
        foreach (var field in fields)
        {
            field.Init();
            field.Form = form;
        }
    }

    /// <summary>The field that is being written in asks before it is drawn, for the key would go to its text.</summary>
    internal void TakeTab(InputText from)
    {
        if (Gui.Current.Event is not { Kind: GuiEventKind.Key, Key: GuiKey.Tab } e) return;
        e.Use();
        if (fields.Length == 1) InputText.PassOn();
        else Next(from, fields.Length - 1);
    }

    /// <summary>The return key has ended the writing. Nothing is pressed when what was written has been refused.</summary>
    internal void Entered(InputText from)
    {
        if (!Next(from, fields.Length - 1 - Array.IndexOf(fields, from)) && Stage.Current.Has<ErrorMgr>()?.IsShow() != true) main?.Press();
    }

    /// <summary>Writes on in the next field that can be written in, which may be so many away.</summary>
    private bool Next(InputText from, int most)
    {
        var at = Array.IndexOf(fields, from);
        for (var step = 1; step <= most; step++)
            if (fields[(at + step) % fields.Length] is { visible: true, disabled: false } next)
            {
                next.openKeyboard(false);
                return true;
            }
        return false;
    }
}
