namespace Highmarch.Engine;

/// <summary>Background and text colour of one state. What it does not set is taken from the normal state.</summary>
public sealed class StyleState
{
    Color? textColor;

    public ITexture? Background { get; set; }
    public Color TextColor { get => textColor ?? Color.White; set => textColor = value; }
    public bool HasTextColor => textColor != null;

    public StyleState Copy() => (StyleState)MemberwiseClone();
}
