namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>The alliance's wall.</summary>
public sealed class AllianceWallCon
{
    public void Return() { }
    public void Hide() { }
    public void setMoveSpeed(float keyboardHeight) { }
}
