using System.Numerics;

namespace Highmarch.Engine;

public enum Align { UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter, LowerRight }

public enum PicturePosition { Left, Above, PictureOnly, TextOnly }

[Flags]
public enum StyleLook { Normal = 0, Hover = 1, Active = 2, On = 4, Focus = 8 }

/// <summary>How a widget looks.</summary>
public sealed partial class GuiStyle
{
    const float LeastLight = 0.55f, MostLight = 0.3f, Middle = 0.62f;

    public string Name { get; set; } = "";
    public StyleState Normal { get; set; } = new();
    public StyleState Hover { get; set; } = new();
    public StyleState Active { get; set; } = new();
    public StyleState Focused { get; set; } = new();
    public StyleState OnNormal { get; set; } = new();
    public StyleState OnHover { get; set; } = new();
    public StyleState OnActive { get; set; } = new();
    public StyleState OnFocused { get; set; } = new();
    /// <summary>The unstretched edges of the background, in picture units.</summary>
    public RectOffset Border { get; set; }
    public RectOffset Padding { get; set; }
    public RectOffset Margin { get; set; }
    /// <summary>By how much the background grows beyond the rectangle.</summary>
    public RectOffset Overflow { get; set; }
    public Align Alignment { get; set; }
    public PicturePosition PicturePosition { get; set; }
    /// <summary>Free room between a picture and the text on its right.</summary>
    public float PictureGap { get; set; }
    public bool WordWrap { get; set; }
    public bool RichText { get; set; } = true;
    public bool Clip { get; set; }
    /// <summary>Under the text, so that it can be read on any ground; clear for none.</summary>
    public Color Shadow { get; set; } = Color.Clear;
    public Vector2 ContentOffset { get; set; }
    public float FixedWidth { get; set; }
    public float FixedHeight { get; set; }
    /// <summary>A role (title, heading, text, numbers) or a family name; empty means text.</summary>
    public string Font { get; set; } = "";
    public int FontSize { get; set; }
    public bool Bold { get; set; }
    public bool Italic { get; set; }

    /// <summary>
    /// The colour of single words in a text. A light text with a shadow stands on dark ground: there dark words are made as light as can be read.
    /// A dark text without one stands on paper, where light words are made darker.
    /// </summary>
    public Color Readable(Color word, Color text) => (Shadow.A > 0, word.Light) switch
    {
        (true, < LeastLight and var light) when text.Light >= LeastLight => Color.Lerp(word, Color.White.WithAlpha(word.A), (LeastLight - light) / (1 - light)),
        (false, > MostLight and var light) when text.Light < LeastLight => Color.Lerp(word, Color.Black.WithAlpha(word.A), 1 - MostLight / light),
        _ => word,
    };

    /// <summary>The colour of a whole text. One of middle light without a shadow stands on paper, where it is made darker.</summary>
    public Color Readable(Color text) =>
        Shadow.A > 0 || text.Light is <= MostLight or > Middle ? text : Color.Lerp(text, Color.Black.WithAlpha(text.A), 1 - MostLight / text.Light);

    public GuiStyle Copy()
    {
        var copy = (GuiStyle)MemberwiseClone();
        copy.Normal = Normal.Copy();
        copy.Hover = Hover.Copy();
        copy.Active = Active.Copy();
        copy.Focused = Focused.Copy();
        copy.OnNormal = OnNormal.Copy();
        copy.OnHover = OnHover.Copy();
        copy.OnActive = OnActive.Copy();
        copy.OnFocused = OnFocused.Copy();
        return copy;
    }

    /// <summary>The state that a look names, whether or not it sets anything.</summary>
    public StyleState State(StyleLook look)
    {
        var on = (look & StyleLook.On) != 0;   // PERF: HasFlag boxes until the code is hot
        if ((look & StyleLook.Active) != 0) return on ? OnActive : Active;
        if ((look & StyleLook.Hover) != 0) return on ? OnHover : Hover;
        if ((look & StyleLook.Focus) != 0) return on ? OnFocused : Focused;
        return on ? OnNormal : Normal;
    }

    /// <summary>What a look shows: states that set nothing show the normal one, "on" states the normal "on" one first.</summary>
    public ITexture? Background(StyleLook look) =>
        State(look).Background ?? ((look & StyleLook.On) != 0 ? OnNormal.Background : null) ?? Normal.Background;

    /// <summary>The text's colour in a look.</summary>
    public Color TextColor(StyleLook look)
    {
        var state = State(look);
        if (state.HasTextColor) return state.TextColor;
        return (look & StyleLook.On) != 0 && OnNormal.HasTextColor ? OnNormal.TextColor : Normal.TextColor;
    }

    /// <summary>The rectangle with the style's fixed width and height, where it has them.</summary>
    public RectF Fixed(RectF r) => new(r.X, r.Y, FixedWidth > 0 ? FixedWidth : r.Width, FixedHeight > 0 ? FixedHeight : r.Height);
}
