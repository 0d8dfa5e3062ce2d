using Highmarch.Engine;

namespace Highmarch.Client;

/// <summary>Steps and draws the errors, as the running game does.</summary>
internal sealed class ErrorsInFront : Component
{
    public override int GuiDepth => 0;

    protected override void OnFixedStep() => ErrorMgr.Instance.FixedUpdate();

    protected override void OnGui()
    {
        _Global.setGUIMatrix();
        ErrorMgr.Instance.Draw();
    }
}
