using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Fields that are filled in one after the other: a click leads from one straight to another, and so does the tab key.</summary>
public sealed class FormFields
{
    private readonly InputText[] fields;

    public FormFields(params InputText[] fields)
    {
        this.fields = fields;
        foreach (var field in fields)
        {
            field.Init();
            field.InForm = true;
        }
    }

    /// <summary>The owner calls it in each pass, before he draws the fields.</summary>
    public void TakeTab()
    {
        if (Gui.Current.Event is not { Kind: GuiEventKind.Key, Key: GuiKey.Tab } e || Array.IndexOf(fields, InputText.GetActiveTarget()) is not (>= 0 and var at)) return;
        e.Use();
        for (var step = 1; step < fields.Length; step++)
            if (fields[(at + step) % fields.Length] is { visible: true } next)
            {
                next.openKeyboard(false);
                return;
            }
    }
}
