namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The settings.</summary>
public sealed class PlayerSetting : PopMenu
{
    public Action? CloseCallback;

    public void OpenTavikId(object? param) { }
    public void SwitchToTavikID() { }
    public void SwitchToHelp() { }
}
