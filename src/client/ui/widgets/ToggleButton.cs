/*
 * Keeps a state that both clicks and code can change. Draw gives it to the GUI's toggle and
 * assigns the answer to selected, whose setter tells the callbacks only on a change. SetSelected
 * writes the field directly and so tells none.
 */
using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>On or off; a click turns it over.</summary>
public class ToggleButton : SimpleUIObj
{
    public int index;
    public Action<bool>? valueChangedFunc;
    public Action<ToggleButton, bool>? valueChangedFunc2;
    public Action<int, bool>? valueChangedFunc3;
    public bool _selected;

    /// <summary>A widget that the owner wants to find again with the button.</summary>
    public UIObject? Parent { get; set; }

    [Live]
    public bool selected
    {
        get => _selected;
        set
        {
            if (value == _selected) return;
            // Stored before the callbacks run, so they read the new state, and one that sets the
            // same value again ends at the check above.
            _selected = value;
            valueChangedFunc?.Invoke(value);
            valueChangedFunc2?.Invoke(this, value);
            valueChangedFunc3?.Invoke(index, value);
        }
    }

    /// <summary>Switches the button without telling its owner.</summary>
    public void SetSelected(bool val) => _selected = val;

    public override void Init()
    {
        base.Init();
        SetLook();
    }

    public override void Draw()
    {
        if (!visible) return;
        SetLook();
        var gui = Gui.Current;
        var before = _selected;
        if (disabled)
        {
            // Painted only, and the answer is dropped, so a disabled button shows its state but no
            // click can change it.
            if (gui.Event.Kind == GuiEventKind.Repaint) gui.Toggle(this, rect, before, prot_getGUIContent(txt, null), mystyle);
            return;
        }
        selected = gui.Toggle(this, rect, before, prot_getGUIContent(txt, null), mystyle);
        // Compared after the callbacks: if one of them sets the state back, there is no sound.
        if (_selected != before) SoundMgr.Instance.PlayEffect("on_tap", TextureType.AUDIO);
    }

    private void SetLook()
    {
        SetFont();
        SetNormalTxtColor();
        SetOnNormalTxtColor();
    }
}
