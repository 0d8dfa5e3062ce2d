using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>A button that is selected or not, with a picture for each.</summary>
public class CheckBox : Button
{
    public ITexture? picOnSelected, picOnUnselected;
    public Action<CheckBox, bool>? OnSelectChanged;
    public bool m_isSelected = true;

    private bool m_isInitSet, m_isLocked;

    protected override void OnCreate()
    {
        base.OnCreate();
        image ??= m_isSelected ? picOnSelected : picOnUnselected;
    }

    /// <summary>The first value is told in any case, later ones when they differ.</summary>
    [Live]
    public bool IsSelect
    {
        get => m_isSelected;
        set
        {
            if (value == m_isSelected && m_isInitSet) return;
            m_isInitSet = true;
            FocusSetup(value, true);
        }
    }

    /// <summary>While it is set, clicks don't change the box.</summary>
    public bool LockState { get => m_isLocked; set => m_isLocked = value; }

    public void FocusSetup(bool isSelect, bool isInvokeCallback)
    {
        m_isSelected = isSelect;
        image = isSelect ? picOnSelected : picOnUnselected;
        if (isInvokeCallback) OnSelectChanged?.Invoke(this, isSelect);
    }

    public override int Click()
    {
        if (m_isLocked) return -1;
        base.Click();
        IsSelect = !m_isSelected;
        return -1;
    }
}
