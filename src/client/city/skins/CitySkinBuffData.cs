namespace Highmarch.Client;

public sealed class CitySkinBuffData : SkinBuffData;
