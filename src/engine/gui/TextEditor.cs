using System.Globalization;

namespace Highmarch.Engine;

/// <summary>A text being written: caret, selection and what keys do to them. It moves and cuts by whole letters.</summary>
public sealed class TextEditor
{
    string text = "";

    /// <summary>Setting it keeps the caret at the end, or behind the letters it stood behind. A text that was selected whole stays so: the next letter replaces it.</summary>
    public string Text
    {
        get => text;
        set
        {
            if (value == text) return;
            var isWhole = text.Length > 0 && Selected.Length == text.Length;
            if (Caret == text.Length || !value.AsSpan().StartsWith(text.AsSpan(0, Caret))) Caret += value.Length - text.Length;
            text = value;
            Caret = Anchor = Math.Clamp(Caret, 0, value.Length);
            if (isWhole) (Anchor, Caret) = (0, value.Length);
        }
    }

    /// <summary>The place in the text at which letters go in.</summary>
    public int Caret { get; private set; }
    /// <summary>The other end of the selection; where it equals the caret, nothing is selected.</summary>
    public int Anchor { get; private set; }
    public int Start => Math.Min(Caret, Anchor);
    public int End => Math.Max(Caret, Anchor);
    public string Selected => text[Start..End];
    public int Max { get; set; } = int.MaxValue;
    public bool MultiLine { get; set; }
    public bool DigitsOnly { get; set; }

    public void Select(int anchor, int caret)
    {
        Anchor = Whole(anchor);
        Caret = Whole(caret);
    }

    /// <summary>Selects the word around a place in the text.</summary>
    public void SelectWord(int at)
    {
        var (start, end) = (at, at);
        while (start > 0 && !char.IsWhiteSpace(text[start - 1])) start--;
        while (end < text.Length && !char.IsWhiteSpace(text[end])) end++;
        (Anchor, Caret) = (start, end);
    }

    int WordBefore(int at)
    {
        while (at > 0 && char.IsWhiteSpace(text[at - 1])) at--;
        while (at > 0 && !char.IsWhiteSpace(text[at - 1])) at--;
        return at;
    }

    int WordAfter(int at)
    {
        while (at < text.Length && !char.IsWhiteSpace(text[at])) at++;
        while (at < text.Length && char.IsWhiteSpace(text[at])) at++;
        return at;
    }

    /// <summary>Writes over the selection, as much as there is room for.</summary>
    public void Insert(string typed)
    {
        var clean = string.Concat(typed
            .ReplaceLineEndings("\n")
            .Select(c => c is '\n' or '\t' && !MultiLine ? ' ' : c)
            .Where(c => DigitsOnly ? char.IsAsciiDigit(c) : !char.IsControl(c) || c == '\n'));
        clean = RichText.Cut(clean, Math.Max(0, Max - (text.Length - (End - Start))), false);
        var at = Start;
        text = text[..at] + clean + text[End..];
        Caret = Anchor = at + clean.Length;
    }

    /// <summary>Does what the key means in a text. False for one that means nothing here.</summary>
    public bool Key(GuiKey key, bool select, IDesktop? desktop)
    {
        switch (key)
        {
            case GuiKey.Left: Move(Start < End && !select ? Start : Before(Caret), select); return true;
            case GuiKey.Right: Move(Start < End && !select ? End : After(Caret), select); return true;
            case GuiKey.WordLeft: Move(WordBefore(Caret), select); return true;
            case GuiKey.WordRight: Move(WordAfter(Caret), select); return true;
            case GuiKey.Home: Move(text.LastIndexOf('\n', Math.Max(0, Caret - 1), Caret) + 1, select); return true;
            case GuiKey.End: Move(text.IndexOf('\n', Caret) is >= 0 and var end ? end : text.Length, select); return true;
            case GuiKey.Backspace: Delete(Before(Caret)); return true;
            case GuiKey.Delete: Delete(After(Caret)); return true;
            case GuiKey.SelectAll: (Anchor, Caret) = (0, text.Length); return true;
            case GuiKey.Copy or GuiKey.Cut:
                if (Start < End && desktop != null) desktop.Clipboard = Selected;
                if (key == GuiKey.Cut && Start < End) Insert("");
                return true;
            case GuiKey.Paste: Insert(desktop?.Clipboard ?? ""); return true;
            case GuiKey.Enter when MultiLine: Insert("\n"); return true;
            default: return false;
        }
    }

    void Move(int to, bool select)
    {
        Caret = to;
        if (!select) Anchor = to;
    }

    void Delete(int to)
    {
        if (Start == End) Anchor = to;
        Insert("");
    }

    int After(int at) => at >= text.Length ? text.Length : at + StringInfo.GetNextTextElementLength(text.AsSpan(at));

    int Before(int at)
    {
        var before = 0;
        for (var i = 0; i < at; i = After(i)) before = i;
        return before;
    }

    int Whole(int at)
    {
        var i = 0;
        while (i < at && i < text.Length) i = After(i);
        return i;
    }
}
