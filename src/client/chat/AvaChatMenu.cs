namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
public sealed class AvaChatMenu : WYXMenu
{
    public void Return() { }
    public void Hide() { }
    public void setMoveSpeed(float keyboardHeight) { }
}
