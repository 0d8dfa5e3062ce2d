/*
 * Builds the screen element that a step's record describes. creatElement chooses by the record's
 * type; kinds with text pass through Write, and buttons through Button, and both take their look
 * from fillGUIStyle. The factory keeps no state of its own, but some kinds change the record they
 * are given. A null result is normal and means that there is nothing to show.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Makes what a record describes. A kind that shows nothing of its own gives none.</summary>
public sealed class ElementFactory
{
    /// <summary>
    /// The default group given to the records of hand, light and button, and to no other kind here.
    /// </summary>
    private const string Next = "next";

    public static ElementFactory Instance => Stage.Current.One<ElementFactory>();

    public UIElement? creatElement(ElementVO record)
    {
        switch (record.type)
        {
            case FTEConstant.ElementType.ET_Label:
                var label = new SimpleLabel();
                label.Sys_Constructor();
                return Write(label, record);
            case FTEConstant.ElementType.ET_Texture: return Picture(record);
            case FTEConstant.ElementType.ET_Button: return Button(record);
            case FTEConstant.ElementType.ET_FloatText:
                var floating = new FloatText { wholeText = record.text };
                floating.Sys_Constructor();
                // Write puts the whole text into the label, so it is emptied again afterwards. The
                // text itself is kept in wholeText and the label begins blank.
                Write(floating, record).txt = "";
                floating.Init(record);
                return floating;
            case FTEConstant.ElementType.ET_StoreText:
                var story = new FTEStoryText();
                story.Sys_Constructor();
                // Here Init runs before Write, so text, style and place are finally those that
                // Write sets.
                story.Init(record);
                return Write(story, record);
            case FTEConstant.ElementType.ET_TypingText:
                var typing = new TypingText { wholeText = record.text };
                typing.Sys_Constructor();
                // Emptied as for the floating text: Write has just filled in what wholeText is to
                // bring out.
                Write(typing, record).txt = "";
                return typing;
            case FTEConstant.ElementType.ET_NpcView:
                var speaker = new NPCView();
                speaker.Sys_Constructor();
                speaker.Init(record);
                return speaker;
            case FTEConstant.ElementType.ET_Hand:
                var hand = new HandView();
                hand.Init(record);
                record.initDefaultGroup(Next);
                return hand;
            case FTEConstant.ElementType.ET_Light:
                var light = new FTELight();
                light.Sys_Constructor();
                light.Init(record);
                light.RectGen = record.genRect;
                record.initDefaultGroup(Next);
                return light;
            case FTEConstant.ElementType.ET_END:
                var end = new FTEEndView();
                end.Sys_Constructor();
                end.Init(record);
                return end;
            case FTEConstant.ElementType.ET_EffectTexture:
                var sliding = new EffectTexture2D();
                sliding.Init(record);
                return sliding;
            default: return null;   // "bluenext" too: the speaker's own arrow leads on
        }
    }

    private static SimpleTexture2D Picture(ElementVO record)
    {
        // The initialiser runs in the order written: rect is emptied first, so neither the path
        // nor the place set below is wiped by it. A missing path becomes an empty one.
        var picture = new SimpleTexture2D { rect = default, texturePath = record.getString("texturePath") ?? "" };
        (picture.rect.X, picture.rect.Y) = (record.getInt("x"), record.getInt("y"));
        picture.setWH(record.getInt("w"), record.getInt("h"));
        return picture;
    }

    private FTEActionButton Button(ElementVO record)
    {
        var button = new FTEActionButton();
        button.Sys_Constructor();
        (button.txt, button.clickParam) = (record.text, record.action);
        // Changes the record itself, and must come before fillGUIStyle, which copies textAlignment
        // from the record into the style.
        record.textAlignment = Align.MiddleCenter;
        record.resetTextAlign();
        fillGUIStyle(button.mystyle, record);
        button.mystyle.Shadow = Color.Black.WithAlpha(0.6f);
        // A button without a fontType gets Font_22, whereas Write leaves a label the size it
        // already has.
        button.font = record.getString("fontType") is { } size ? FontMgr.GetFontSize(size) : FontSize.Font_22;
        button.fontType = FontType.GEORGIAB;
        // Comes after fillGUIStyle, so white prevails over a text colour from the record. In Write
        // the order is the other way round.
        button.SetNormalTxtColor(FontColor.Button_White);
        button.SetOnNormalTxtColor(FontColor.Button_White);
        (button.rect, button.RectGen) = (record.rect, record.genRect);
        record.initDefaultGroup(Next);
        return button;
    }

    /// <summary>
    /// Returns the label as its own type, so that callers can go on with it in the same expression.
    /// </summary>
    private T Write<T>(T label, ElementVO record) where T : SimpleLabel
    {
        label.txt = record.text;
        if (record.getString("fontType") is { } size) label.font = FontMgr.GetFontSize(size);
        // The default colour comes first, because a "normal" look in the record may replace it in
        // fillGUIStyle.
        label.SetNormalTxtColor();
        fillGUIStyle(label.mystyle, record);
        label.rect = record.rect;
        return label;
    }

    /// <summary>
    /// Border, padding and overflow that the record doesn't name stay as the style has them.
    /// Alignment and word wrap are set in every case.
    /// </summary>
    public void fillGUIStyle(GuiStyle style, ElementVO record)
    {
        if (Sides(record, "border") is { } border) style.Border = border;
        if (Sides(record, "padding") is { } padding) style.Padding = padding;
        if (Sides(record, "overflow") is { } overflow) style.Overflow = overflow;
        style.Alignment = record.textAlignment;
        Dress(style.Active, record, "active");
        Dress(style.Normal, record, "normal");
        style.WordWrap = true;
    }

    /// <summary>Gives a look its picture. A button without one can't be seen, and still be tapped.</summary>
    private static void Dress(StyleState state, ElementVO record, string key)
    {
        // A look that the record doesn't name is left alone, while one named without a picture
        // loses its background. The path is cut after its last slash: "a/b/btn" gives the name
        // "btn" and the folder "a/b/". Without a slash LastIndexOf gives -1, so the cut is at 0
        // and the folder is empty.
        if (record.getValue(key) == null) return;
        // A path that begins so names no picture on purpose.
        state.Background = record.getString(key + ".background") is { Length: > 0 } path
            && !path.StartsWith("??", StringComparison.Ordinal)
            && path.LastIndexOf('/') + 1 is var name
            ? TextureMgr.Instance.LoadTexture(path[name..], path[..name]) : null;
        state.TextColor = _Global.ARGB(record.getString(key + ".textColor"));
    }

    /// <summary>
    /// Null means that the record has no such key, which lets fillGUIStyle tell it from sides that
    /// are given. The order is left, right, top, bottom.
    /// </summary>
    private static RectOffset? Sides(ElementVO record, string key) => record.getValue(key) == null ? null
        : new(record.getInt(key + ".left"), record.getInt(key + ".right"), record.getInt(key + ".top"), record.getInt(key + ".bottom"));
}
