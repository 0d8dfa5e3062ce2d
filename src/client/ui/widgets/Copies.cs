namespace Highmarch.Client;

/// <summary>Makes widgets from others that serve as templates.</summary>
public static class Copies
{
    /// <summary>A copy of the widget with all that hangs below it, beside its template's object, to be destroyed by <see cref="UIObject.TryDestroy"/>.</summary>
    public static T Of<T>(T template) where T : UIObject => template.Object.Copy(template.Object.Parent).Get<T>()!;
}
