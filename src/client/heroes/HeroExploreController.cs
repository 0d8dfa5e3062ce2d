namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
public sealed class HeroExploreController : SlotBuildController;
