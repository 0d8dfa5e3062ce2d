namespace Highmarch.Client;

/// <summary>A set of radio buttons, and which of them is chosen.</summary>
public class RadioButtonController
{
    private readonly List<RadioButton> buttonArray = [];

    public RadioButton? choosedBtn { get; private set; }

    public void ChooseButton(RadioButton? btn) => choosedBtn = btn;

    /// <summary>Forgets the buttons, but not which one is chosen.</summary>
    public void Clear() => buttonArray.Clear();

    public void Insert(RadioButton btn)
    {
        buttonArray.Add(btn);
        btn.SetController(this);
    }

    /// <summary>The place of the chosen button in the set; -1 when it isn't one of the set.</summary>
    public int GetChoosedId() => choosedBtn == null ? -1 : buttonArray.IndexOf(choosedBtn);
}
