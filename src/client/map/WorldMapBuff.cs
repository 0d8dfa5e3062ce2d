namespace Highmarch.Client;

// A stand-in: whoever builds this type replaces the file.
/// <summary>A boost that shows on the world map.</summary>
public sealed class WorldMapBuff : SimpleUIElement;
