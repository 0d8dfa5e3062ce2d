namespace Highmarch.Client;

/// <summary>Toggle buttons of which exactly one stays on.</summary>
public class RadioGroup
{
    private readonly List<ToggleButton> _childs = [];
    private ToggleButton? _currentButton;

    public Action<ToggleButton>? buttonChangedFunc;

    public void addButton(ToggleButton btn)
    {
        _childs.Add(btn);
        btn.valueChangedFunc2 = OnChanged;
    }

    public void setSelectedButton(ToggleButton? btn) => setSelectedButton(btn, true);

    public void setSelectedButton(ToggleButton? btn, bool sendChangeEvent)
    {
        if (btn == null) return;
        if (btn == _currentButton)
        {
            btn.selected = true;
            return;
        }
        var previous = _currentButton;
        _currentButton = btn;
        if (previous != null) previous.selected = false;
        btn.selected = true;
        if (sendChangeEvent) buttonChangedFunc?.Invoke(btn);
    }

    public ToggleButton? getSelectedButton() => _currentButton;

    /// <summary>Takes a click on one of the buttons. A click on the one that is on leaves it on.</summary>
    private void OnChanged(ToggleButton btn, bool on)
    {
        if (on) setSelectedButton(btn, true);
        else if (btn == _currentButton) btn.selected = true;
    }
}
