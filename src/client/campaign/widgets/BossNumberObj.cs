using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Hides a number and its board while there is nothing to count.</summary>
public sealed class BossNumberObj : Component
{
    public SceneObject? numberObj, numberBg;

    private string shown = "-";

    protected override void OnFrame()
    {
        if (numberObj?.Get<Caption>() is not { } number || number.Text == shown) return;
        shown = number.Text;
        numberObj.Active = _Global.INT32(shown) >= 1;
        numberBg?.Active = numberObj.Active;
    }
}
