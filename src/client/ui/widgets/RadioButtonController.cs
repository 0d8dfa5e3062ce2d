namespace Highmarch.Client;

/// <summary>A set of radio buttons, and which of them is chosen.</summary>
public class RadioButtonController
{
    private readonly List<RadioButton> buttonArray = [];

    public RadioButton? choosedBtn { get; private set; }

    public void ChooseButton(RadioButton? btn) => choosedBtn = btn;

    /// <summary>Forgets the buttons; the choice stays.</summary>
    public void Clear() => buttonArray.Clear();

    public void Insert(RadioButton btn)
    {
        buttonArray.Add(btn);
        btn.SetController(this);
    }

    /// <summary>-1 when the chosen one is not of the set.</summary>
    public int GetChoosedId() => choosedBtn == null ? -1 : buttonArray.IndexOf(choosedBtn);
}
