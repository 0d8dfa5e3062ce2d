using Highmarch.Engine;

namespace Highmarch.Client;

// How wide texts are, and texts cut to a width.
public static partial class _GlobalClient
{
    /// <summary>Behind "&lt;" it makes a tag none, and has no width.</summary>
    private const string Harmless = "<\u200B";

    extension(_Global)
    {
        /// <summary>A name that a player chose, for texts with markup: what looks like a tag in it is shown as it is written.</summary>
        public static string Plain(string? name) => (name ?? "").Replace("<", Harmless, StringComparison.Ordinal);

        /// <summary>The name as its owner wrote it.</summary>
        public static string Written(string plain) => plain.Replace(Harmless, "<", StringComparison.Ordinal);

        /// <summary>The width on one line, padding included.</summary>
        public static float GUICalcWidth(GuiStyle style, string text) => Painter.Measure(text, style).X + style.Padding.Horizontal;

        public static float GUICalcWidth(GuiStyle style, GuiContent content) => GUICalcWidth(style, content.Text) + (content.Picture?.Size.X ?? 0);

        /// <summary>The height of a text that is wrapped at the width.</summary>
        public static float CalcTextHeight(GuiStyle style, string text, float width) =>
            Painter.Measure(text, style, width - style.Padding.Horizontal).Y + style.Padding.Vertical;

        /// <summary>How fast a chat's input line gives way to the on-screen keyboard.</summary>
        public static int CalculateKeyboardSpeed(int maxStep) => Screen.X < 641 ? 86 : 49;

        /// <summary>As much of the text as fits the width.</summary>
        public static string GUIClipToWidth(GuiStyle style, string? text, float width)
        {
            if (string.IsNullOrEmpty(text) || width <= 0) return "";
            return Clips.Get(new(text, style, width, null, null, 0), key =>
                GUICalcWidth(style, text) <= width ? text : Start(style, text, Painter.Fit(text, style, width - style.Padding.Horizontal)));
        }

        /// <summary>The text, cut and marked when it doesn't fit the width together with the suffix; the suffix follows in any case.</summary>
        public static string GUIClipToWidth(GuiStyle style, string? text, float width, string? omitStr, string? suffix) =>
            GUIClipToWidthWithoutSuffix(style, text, width, omitStr, suffix) + suffix;

        /// <summary>The text, cut and marked when it doesn't fit the width together with the suffix, which is not added.</summary>
        public static string GUIClipToWidthWithoutSuffix(GuiStyle style, string? text, float width, string? omitStr, string? suffix) =>
            Cut(style, text ?? "", width, omitStr, suffix, 20);

        /// <summary>The text, cut and marked when it doesn't fit the width together with a reserved end, which may stand further off.</summary>
        public static string CalculateLength(string? text, string? omitStr, string? reserved, GuiStyle style, float width) =>
            Cut(style, text ?? "", width, omitStr, reserved, 40);
    }

    private static string Cut(GuiStyle style, string text, float width, string? mark, string? after, float tolerance) =>
        Clips.Get(new(text, style, width, mark, after, tolerance), _ => FindCut(style, text, width, mark, after, tolerance));

    /// <summary>Halves the text until a part ends at most the tolerance before the width.</summary>
    private static string FindCut(GuiStyle style, string text, float width, string? mark, string? after, float tolerance)
    {
        if (!string.IsNullOrEmpty(after) && (width -= GUICalcWidth(style, after)) <= 0) return "";
        if (GUICalcWidth(style, text) <= width) return text;
        if (!string.IsNullOrEmpty(mark) && (width -= GUICalcWidth(style, mark)) <= 0) return "";
        int low = 0, high = text.Length;
        while (true)
        {
            var middle = (low + high) / 2;
            var part = Start(style, text, middle);
            if (low == middle) return part + mark;
            var taken = GUICalcWidth(style, part);
            if (taken > width) high = middle;
            else if (taken < width - tolerance) low = middle;
            else return part + mark;
        }
    }

    /// <summary>The first letters, without half of a letter or of a tag.</summary>
    private static string Start(GuiStyle style, string text, int length) => RichText.Cut(text, length, style.RichText);

    private static IPainter Painter => Gui.Current.Painter;

    private static ClippedTexts Clips => Stage.Current.One<ClippedTexts>();
}
