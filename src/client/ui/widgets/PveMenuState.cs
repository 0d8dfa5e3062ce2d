namespace Highmarch.Client;

/// <summary>An item that comes in with a motion and tells when it stands.</summary>
public interface PveMenuState
{
    void Begin();
    void End();
    Action? GetOverFuncton();
    void SetOverFuncton(Action? action);
    /// <summary>Shows the state at once, without its motion.</summary>
    void DefaultShow();
}
