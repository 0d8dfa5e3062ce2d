namespace Highmarch.Client;

public sealed class CitySkinData : SkinData;
