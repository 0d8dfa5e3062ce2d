namespace Highmarch.Client;

/// <summary>The base of sheets on which fragments of a skill are counted out. What is made of them is still to be settled, so confirming does nothing yet.</summary>
public abstract class FlameFragmentsMenu : PopMenu
{
    protected const long MostOfOne = 99;

    public Image skillImg = null!;
    public Label skillNameLabel = null!, skilldescLabel = null!;
    public Button confirmBtn = null!, cancelBtn = null!;

    private UIObject[]? parts;

    protected abstract UIObject[] Counters { get; }

    public override void Init()
    {
        base.Init();
        (confirmBtn.txt, cancelBtn.txt) = (Datas.getArString("Common.Confirm"), Datas.getArString("Common.Cancel"));
        cancelBtn.OnClick = () => MenuMgr.Instance.PopMenu(GetType().Name);
    }

    protected static void Show(CountField field, Label maxLabel, long most)
    {
        field.Show(most, 1);
        maxLabel.txt = _Global.NumSimlify(most);
    }

    public override void DrawItem()
    {
        foreach (var part in parts ??= [skillImg, skillNameLabel, skilldescLabel, .. Counters, confirmBtn, cancelBtn]) part.Draw();
    }
}
