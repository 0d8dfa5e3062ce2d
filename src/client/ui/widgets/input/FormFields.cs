using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Fields that are filled in one after the other: a click leads from one straight to another, and so does the tab key.</summary>
public sealed class FormFields
{
    private readonly InputText[] fields;

    private FormFields(InputText[] fields) => this.fields = fields;

    /// <summary>Makes the fields ready, as their own Init does.</summary>
    public static void Init(params InputText[] fields)
    {
        var form = new FormFields(fields);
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
        var at = Array.IndexOf(fields, from);
        for (var step = 1; step < fields.Length; step++)
            if (fields[(at + step) % fields.Length] is { visible: true, disabled: false } next)
            {
                next.openKeyboard(false);
                return;
            }
    }
}
