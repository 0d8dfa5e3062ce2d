using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>One of several choices, of which one is marked. Its owner marks it.</summary>
public sealed class AllianceBossSelectItem : UIObject
{
    public enum State { SELECTED, UN_SELECTED }

    public Button btn = null!;
    public Label mark = null!;

    [Live]
    public string txt { get => btn.txt ?? ""; set => btn.txt = value; }

    public bool isSelect { get; private set; }

    public override void Init()
    {
        base.Init();
        btn.OnClick = handleClick;
        SetState(State.UN_SELECTED);
    }

    public void SetState(State state)
    {
        isSelect = state == State.SELECTED;
        Mark(isSelect);
    }

    private void Mark(bool on) => mark.setBackground(on ? "radio_box1hui" : "radio_box2hui", TextureType.DECORATION);

    /// <summary>The mark shows at once; the owner then marks this one and takes the mark from its partner.</summary>
    private void handleClick()
    {
        if (isSelect) return;
        Mark(true);
        OnClick?.Invoke();
    }

    public override void Draw()
    {
        if (!visible) return;
        Gui.Current.BeginGroup(rect);
        btn.Draw();
        mark.Draw();
        Gui.Current.EndGroup();
    }
}
