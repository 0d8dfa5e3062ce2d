namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The chat while the server rests.</summary>
public sealed class MaintainanceChatMenu : WYXMenu
{
    public void Return() { }
    public void Hide() { }
    public void setMoveSpeed(float keyboardHeight) { }
}
