namespace Highmarch.Client;

public sealed class MarchSkinBuffData : SkinBuffData;
