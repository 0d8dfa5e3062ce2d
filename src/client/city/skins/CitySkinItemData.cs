namespace Highmarch.Client;

public sealed class CitySkinItemData : SkinItemData;
