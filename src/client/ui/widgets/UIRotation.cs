namespace Highmarch.Client;

/// <summary>How a drawn picture is mirrored.</summary>
public enum UIRotation { None, FLIPX, FLIPY, FLIPXY }
