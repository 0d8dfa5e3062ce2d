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
        btn.OnClick = () => OnClick?.Invoke();
        SetState(State.UN_SELECTED);
    }

    public void SetState(State state)
    {
        isSelect = state == State.SELECTED;
        mark.setBackground(isSelect ? "radio_box1" : "radio_box2", TextureType.DECORATION);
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
