namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
public sealed class HeroDestinyFlameController : SlotBuildController
{
    public void SetLastSceneLevel(int level) { }
}
