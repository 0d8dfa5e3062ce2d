namespace Highmarch.Client;

/// <summary>Holds named values. What it has not, its parents may have: so every part of a layout reaches the screen that owns it.</summary>
public abstract class ModifyPropertysContains
{
    private Dictionary<string, _ModifyPropertyBase>? m_dicVal;

    public ModifyPropertysContains? Parent { get; set; }

    public void RegistProperty(string name, _ModifyPropertyBase property) => (m_dicVal ??= []).Add(name, property);

    public _ModifyPropertyBase? FindProperty(string name)
    {
        for (var at = this; at != null; at = at.Parent)
            if (at.m_dicVal?.TryGetValue(name, out var found) == true) return found;
        return null;
    }

    public _ModifyPropertyBase GetProperty(string name) => FindProperty(name) ?? throw new MissingMemberException("Found Depend property: " + name + " Lost");

    public object? GetValue(string name) => GetProperty(name).GetValue();

    /// <summary>A value that is a source itself is linked, any other is stored.</summary>
    public void SetValue(string name, object? value)
    {
        var property = GetProperty(name);
        if (value is ISourceProperty source) property.LinkSource(source);
        else property.SetValue(value);
    }
}
