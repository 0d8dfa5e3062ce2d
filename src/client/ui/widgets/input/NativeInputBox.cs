/*
 * Holds the keyboard session behind InputBox, which reaches it through NativeCaller. Show opens a
 * keyboard, OnGui lets the player edit in Area, and OnFrame notices when that keyboard is no
 * longer active, tells GameMain and has the focused InputBox take its text back. While a keyboard
 * is held the text lives there, otherwise in the text field.
 */
using System.Globalization;
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>The one box for writing that lies over all screens. The game's main object hears when the player is done with it.</summary>
internal sealed class NativeInputBox : Component
{
    private Keyboard? keyboard;
    private string text = "";
    private int guid;

    public static NativeInputBox Instance => Stage.Current.Has<NativeInputBox>() is { Alive: true } box ? box : Make();

    public RectF Area { get; set; }
    /// <summary>The style in which the text shows while it is written.</summary>
    public GuiStyle Style { get; set; } = new();
    public int MaxChars
    {
        get;
        set
        {
            field = value;
            // Reaches only a keyboard that is already open; Show gives the limit to the next one.
            keyboard?.Editor.Max = value;
        }
    } = int.MaxValue;

    public string Text
    {
        get => keyboard?.Text ?? text;
        set
        {
            text = RichText.Cut(value, MaxChars, false);
            keyboard?.Text = text;
            keyboard?.Editor.Select(text.Length, text.Length);
        }
    }

    private static NativeInputBox Make()
    {
        var home = new SceneObject("NativeInputBox");
        home.Attach(Stage.Current.Kept, Keep.Local);
        return home.Add<NativeInputBox>();
    }

    public void Show(RectF area, int guid)
    {
        (Area, this.guid, text) = (area, guid, "");
        keyboard = Stage.Current.Gui?.OpenKeyboard("");
        keyboard?.Editor.Max = MaxChars;
    }

    public void Hide()
    {
        // Copies the text out while the keyboard is still held, so Text can be read after it is
        // gone.
        text = Text;
        keyboard?.Active = false;
        keyboard = null;
    }

    protected override void OnCreate() => Object.Stage.Set(this);
    protected override void OnDestroy() => Object.Stage.Set<NativeInputBox>(null);

    protected override void OnGui()
    {
        if (keyboard is { Active: true }) Gui.Current.Edit(this, Area, keyboard, Style);
    }

    protected override void OnFrame()
    {
        if (keyboard is not { Active: false } ended) return;
        // Remembered now, because Finish below clears the box that is being written in.
        var box = ended.Done ? InputBox.Written : null;
        var id = guid.ToString(CultureInfo.InvariantCulture);
        if (ended.Done) GameMain.Instance.InputBoxReturn(id);
        else GameMain.Instance.InputBoxHidden(id);
        // GameMain's handler may have opened another keyboard, which must stay open.
        if (keyboard == ended) InputBox.Finish();
        // Still true only if no InputBox had the focus, for its Done hides this box itself.
        if (keyboard == ended) Hide();
        // Comes last, since sending may take the focus again and open a new keyboard.
        box?.Send();
    }
}
