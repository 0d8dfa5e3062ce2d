namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>Reddens the screen while the player is attacked.</summary>
public static class AttackFlash
{
    public static void SetEnable(bool on) { }
}
