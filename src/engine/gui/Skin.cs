/*
 * Holds one style for each kind of widget and, in Warm, dresses them. The initialisers give a new
 * Skin its fonts, sizes, paddings and borders, but no background and no text colour. Warm starts
 * from such a skin, fills the normal state of each style through Set, then gives some of them
 * other pictures for hovering, pressing, focus or being on. Borders and fixed sizes have to fit
 * the pictures that Warm asks of SkinPictures, so change both together.
 */
namespace Highmarch.Engine;

/// <summary>The default styles: what a widget without a style of its own looks like. Any of them can be replaced.</summary>
public sealed class Skin
{
    public GuiStyle Label { get; set; } = new() { Name = "label", FontSize = 20, WordWrap = true };
    public GuiStyle Title { get; set; } = new() { Name = "title", FontSize = 34, Font = "title", Alignment = Align.MiddleCenter };
    public GuiStyle Box { get; set; } = new() { Name = "box", FontSize = 20, Alignment = Align.UpperCenter, Padding = new(16, 16, 16, 16), Border = SkinPictures.Edge };
    public GuiStyle Button { get; set; } = new() {
        Name = "button", FontSize = 22, Font = "heading",
        Alignment = Align.MiddleCenter, Padding = new(14, 14, 4, 8),
        Border = SkinPictures.Edge };
    public GuiStyle Toggle { get; set; } = new() { Name = "toggle", FontSize = 20, Alignment = Align.MiddleCenter, Padding = new(14, 14, 4, 8), Border = SkinPictures.Edge };
    public GuiStyle Field { get; set; } = new() {
        Name = "field", FontSize = 22, Alignment = Align.MiddleLeft,
        Padding = new(14, 14, 6, 6), Border = SkinPictures.Edge, RichText = false,
        Clip = true };
    /// <summary>
    /// Ten at each end is the radius that Groove(60, 20) gets in Warm, half its height, so the
    /// border holds just the round ends.
    /// </summary>
    public GuiStyle Slider { get; set; } = new() { Name = "slider", FixedHeight = 20, Border = new(10, 10, 0, 0) };
    public GuiStyle Thumb { get; set; } = new() { Name = "thumb", FixedWidth = 40, FixedHeight = 40 };
    /// <summary>
    /// Five fits both pictures, which are 10 wide: the groove has radius 5, and the rod starts at 1
    /// with radius 4.
    /// </summary>
    public GuiStyle ScrollBar { get; set; } = new() { Name = "scrollbar", Border = new(0, 0, 5, 5) };
    public GuiStyle ScrollThumb { get; set; } = new() { Name = "scrollthumb", Border = new(0, 0, 5, 5) };

    /// <summary>Parchment, wood and gold, drawn by code.</summary>
    public static Skin Warm()
    {
        var skin = new Skin();
        var (ink, cream) = (SkinPictures.Ink, SkinPictures.Cream);
        Set(skin.Label, null, ink);
        Set(skin.Title, null, SkinPictures.Rust);
        skin.Button.Shadow = SkinPictures.Shadow.WithAlpha(0.6f);
        Set(skin.Box, SkinPictures.Sheet(), ink);
        Set(skin.Button, SkinPictures.Face(SkinPictures.Wood, false), cream);
        skin.Button.Hover.Background = SkinPictures.Face(SkinPictures.LightWood, false);
        skin.Button.Active.Background = SkinPictures.Face(SkinPictures.Wood, true);
        // Off looks pressed in, on stands out. The on state needs its own text colour, or it would
        // take the dark ink of the normal state.
        Set(skin.Toggle, SkinPictures.Face(SkinPictures.Sand, true), ink);
        skin.Toggle.OnNormal.Background = SkinPictures.Face(SkinPictures.Leaf, false);
        skin.Toggle.OnNormal.TextColor = cream;
        Set(skin.Field, SkinPictures.Hollow(false), ink);
        skin.Field.Focused.Background = SkinPictures.Hollow(true);
        Set(skin.Slider, SkinPictures.Groove(60, 20), ink);
        Set(skin.Thumb, SkinPictures.Knob(40, false), ink);
        skin.Thumb.Active.Background = SkinPictures.Knob(40, true);
        Set(skin.ScrollBar, SkinPictures.Groove(10, 40), ink);
        Set(skin.ScrollThumb, SkinPictures.Rod(10, 40), ink);
        return skin;
    }

    static void Set(GuiStyle style, ITexture? background, Color text)
    {
        style.Normal.Background = background;
        style.Normal.TextColor = text;
    }
}
